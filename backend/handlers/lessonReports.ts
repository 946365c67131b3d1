import {sum, uniq} from 'es-toolkit';
import {allLessons} from '../../content/data/lessons';
import {isGame} from '../../content/data/sections';
import {parseAnswers, starsOf} from '../../src/common/rules/home';
import {lessonGrades, SectionId} from '../../src/data/Enumerations/learning';
import type {CourseNode, CourseTree, LessonNode, LessonSection, SectionRecord} from '../../src/data/types/course';
import {Refusal, type Context, type Handler} from '../Context';
import {Progress} from './courses';

/** A lesson's own skills, then the earlier ones that its test asks about. */
function skillsOf({lesson_id, sections}: LessonNode, {language}: Context) {
  const {skills = [], recent = []} = allLessons.find(({id}) => id === lesson_id) ?? {};
  const hasTest = sections.some(({id}) => id === SectionId.test);
  return uniq([...skills, ...(hasTest ? recent : [])].map(({name}) => name[language]));
}

const isCount = (value: unknown): value is number => Number.isFinite(value);
/** Undefined if no log has a value, because older engines send only stars. */
function sumKnown(values: unknown[]) {
  const known = values.filter(isCount);
  return known.length ? sum(known) : undefined;
}

/** Stars of each game of the section, as the lesson page shows them. Older engines log only the section's stars. */
function gamesOf(section: LessonSection, {star, levels}: SectionRecord) {
  const record = {star, levels: levels ?? section.children.map(({level_id: id}) => ({id, star}))};
  return section.children.map(level => starsOf(section, level, record));
}

/** Over lessons of the course tree. */
export function report(progress: Progress, lessons: LessonNode[], context: Context) {
  const lesson_info = lessons.map(lesson => ({
    title: lesson.label,
    icon: lesson.icon,
    knowledge_point: skillsOf(lesson, context),
    rating: progress.gradeOf(lesson.lesson_id),
    sections: lesson.sections
      .filter(({id}) => isGame(id))
      .map(section => {
        const {id, name} = section;
        const best = progress.bestOf(lesson.lesson_id, id);
        // Of a unit test, whether each was right.
        const answers = parseAnswers(best?.detail ?? '')?.map(answer => Boolean(answer?.is_success));
        return {id, name, games: gamesOf(section, progress.resultOf(lesson.lesson_id, section)), answers};
      }),
  }));
  const logs = lessons.flatMap(({lesson_id, sections}) =>
    sections.flatMap(({id}) => progress.bestOf(lesson_id, id) ?? []),
  );
  const right = sumKnown(logs.map(log => log.right));
  const grades = lesson_info.flatMap(({rating}) => rating ?? []);
  const middle = grades.toSorted((a, b) => lessonGrades.indexOf(a) - lessonGrades.indexOf(b))[
    Math.floor(grades.length / 2)
  ];
  return {
    // The median of the lessons' grades, once every lesson has one.
    rating: grades.length === lessons.length ? middle : undefined,
    lesson_info,
    game_count_sum: lesson_info.flatMap(({sections}) => sections.flatMap(({games}) => games)).filter(Boolean).length,
    question_right_sum: right,
    problem_count_sum: right === undefined ? undefined : right + (sumKnown(logs.map(log => log.wrong)) ?? 0),
    duration: sumKnown(logs.map(log => log.duration)),
    core_knowledge_num: uniq(lesson_info.flatMap(({knowledge_point}) => knowledge_point)).length,
  };
}

/** The lessons of a unit that can be played. */
export const playedIn = ({lessons}: CourseTree, {children}: CourseNode) =>
  children.flatMap(({lesson_id}) => lessons[lesson_id] ?? []).filter(({sections}) => sections?.length);

export const fields: Record<string, Handler> = {
  courseLessonTrialReport({lesson_id_list}: {lesson_id_list: number[]}, context) {
    const progress = new Progress(context);
    const lessons = lesson_id_list.flatMap(id => progress.tree.lessons[id] ?? []);
    if (lessons.length === 0) throw new Refusal(1102);
    return report(progress, lessons, context);
  },

  courseMulLessonStudyReport({report_id}: {report_id: number}, context) {
    const progress = new Progress(context);
    const {courses, lessons} = progress.tree;
    const unit = Object.values(courses).find(({children}) =>
      children.some(({lesson_id}) => lessons[lesson_id]?.report_id === report_id),
    );
    if (!unit) throw new Refusal(1102);
    return {title: unit.label, ...report(progress, playedIn(progress.tree, unit), context)};
  },
};
