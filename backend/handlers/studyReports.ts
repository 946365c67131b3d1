import {groupBy, isPlainObject, maxBy, sortBy, sumBy} from 'es-toolkit';
import {mallTree} from '../../content/data/furtherCourses';
import {ProblemSetLogType, ReportItemType} from '../../src/data/DataType';
import {SectionId} from '../../src/data/Enumerations/learning';
import type {CourseNode, CoursePlay, CourseTree, LessonKind} from '../../src/data/types/course';
import type {StudyReportItem} from '../../src/data/types/reports';
import {type Context, Refusal, type Handler} from '../Context';
import {MAX_STARS, practiceTree, semestersOf} from '../practice';
import type {Kid} from '../store';
import {Progress} from './courses';
import {playedIn, report} from './lessonReports';
import {gradeOf, sectionResult} from './practiceReports';

const MONTH = 30 * 86_400_000;

type Shown = 'type' | 'label' | 'icon' | 'location' | 'rating' | 'create_timestamp';
/** Fields that a kind of report does not use are left out, and sent as null. */
type Item = Pick<StudyReportItem, Shown> & Partial<StudyReportItem>;

const {MiniCourse, FunPractice, CourseUnit, NewCourse, OperationCourse, ComputingTest} = ReportItemType;
/** The others have the common lesson report. */
const typeOf: Partial<Record<LessonKind, ReportItemType>> = {calculate: OperationCourse, course_test: ComputingTest};

/** The newest time of each, by the id that `idOf` gives. */
function newest<Log>(logs: Log[], idOf: (log: Log) => number | undefined, timeOf: (log: Log) => number) {
  const times = new Map<number, number>();
  for (const log of logs) {
    const id = idOf(log);
    if (id) times.set(id, Math.max(timeOf(log), times.get(id) ?? 0));
  }
  return times;
}

/** The level of each unit; the first one if levels share a unit. */
function levelsOf({levels, category: categories}: CourseTree) {
  const places = Object.values(levels).flatMap(level =>
    (level?.children ?? [])
      .flatMap(({node_id}) => categories[node_id]?.children ?? [])
      .map(({node_id}) => [node_id, level!] as const),
  );
  return new Map(places.toReversed());
}

/** Lessons of the tree that have been played, and units that have been finished. */
function courseReports(context: Context, progress: Progress): Item[] {
  const {tree} = progress;
  const {sections = []} = context.session().kid;
  const played = sections.filter(({section_id}) => section_id !== SectionId.unitSkipTest);
  const times = newest(
    played,
    ({lesson_id}) => lesson_id,
    ({client_timestamp}) => 1000 * client_timestamp,
  );
  const levels = levelsOf(tree);

  return Object.values(tree.courses).flatMap((unit): Item[] => {
    const lessons = unit ? playedIn(tree, unit) : [];
    const time = Math.max(...lessons.map(({lesson_id}) => times.get(lesson_id) ?? 0));
    if (!unit || !(time > 0)) return [];
    const level = levels.get(unit.node_id!);
    const inLevel = (name: string) => (level ? `${level.label} · ${name}` : name);
    const figures = (of: typeof lessons) => {
      const {
        rating,
        duration,
        core_knowledge_num,
        question_right_sum: right,
        problem_count_sum: all,
      } = report(progress, of, context);
      const accuracy = all ? (right ?? 0) / all : undefined;
      return {rating, duration, core_knowledge_num, accuracy};
    };

    const ofLessons = lessons.flatMap((lesson): Item[] => {
      const {lesson_id, lesson_type = 'normal', label, icon} = lesson;
      const create_timestamp = times.get(lesson_id);
      if (!create_timestamp) return [];
      const {rating, duration, accuracy} = figures([lesson]);
      // Until all sections are finished, the grade is based on the answers so far.
      const grade = rating ?? (accuracy === undefined ? undefined : gradeOf(accuracy, false));
      if (!grade) return [];
      const type = typeOf[lesson_type] ?? NewCourse;
      const place = {parent_label: unit.label, location: inLevel(unit.label), lesson_id};
      return [{type, label, icon, ...place, rating: grade, duration, accuracy, create_timestamp}];
    });

    const {report_id} =
      unit.children.map(({lesson_id}) => tree.lessons[lesson_id]).find(lesson => lesson?.report_id) ?? {};
    const {rating, ...rest} = report_id ? figures(lessons) : {};
    if (!report_id || !rating) return ofLessons;
    const {icon} = lessons[0]!;
    const location = inLevel(level?.subtitle ?? unit.label);
    const ofUnit = {type: CourseUnit, label: unit.label, icon, parent_label: level?.label, location, report_id};
    return [{...ofUnit, rating, ...rest, create_timestamp: time}, ...ofLessons];
  });
}

/** Lessons of the courses beside the units. */
function furtherReports({course_plays = []}: Kid, trees: CourseTree[]): Item[] {
  const courses = trees.flatMap(({courses: nodes}) => Object.values(nodes));
  const lessons = groupBy(course_plays, ({course_id, lesson_id}) => `${course_id}_${lesson_id}`);
  return Object.values(lessons).flatMap((plays): Item[] => {
    const {course_id, lesson_id} = plays[0]!;
    const course = courses.find((node): node is CourseNode => node?.course_id === course_id);
    const lesson = course?.children.find(child => child.lesson_id === lesson_id);
    if (!course || !lesson?.label || !lesson.icon) return [];
    // The best run of each stage counts.
    const stages = Object.values(groupBy(plays.toReversed(), ({level_id}) => level_id)).map(runs =>
      maxBy(runs, ({stars}) => stars)!,
    );
    const right = sumBy(stages, stage => stage.right);
    const accuracy = right / Math.max(1, right + sumBy(stages, stage => stage.wrong));
    return [
      {
        type: MiniCourse,
        label: lesson.label,
        icon: lesson.icon,
        parent_label: course.label,
        location: course.label,
        course_id,
        lesson_id,
        rating: gradeOf(
          accuracy,
          stages.every(({stars}) => stars >= MAX_STARS),
        ),
        duration: sumBy(stages, stage => stage.duration),
        accuracy,
        create_timestamp: Math.max(...plays.map(({client_timestamp}) => client_timestamp)),
      },
    ];
  });
}

function practiceReports(context: Context): Item[] {
  const {kid} = context.session();
  const times = newest(
    (kid.practice ?? []).filter(({type}) => type === ProblemSetLogType.FINISH),
    ({node_id}) => node_id,
    ({client_timestamp}) => client_timestamp,
  );
  const chapters = semestersOf(practiceTree(context)).flatMap(semester => semester.chapters);
  return chapters.flatMap(chapter =>
    chapter.children.flatMap((section): Item[] => {
      const create_timestamp = Math.max(...section.children.map(({node_id}) => times.get(node_id) ?? 0));
      const result = create_timestamp > 0 && sectionResult(kid, section);
      if (!result) return [];
      const {image_id} = section.preview_image;
      return [
        {
          type: FunPractice,
          label: section.label,
          icon: {local: `resource_-1/images/${image_id}.png`, remote_url: `zubrix/images/${image_id}`},
          parent_label: chapter.label,
          location: chapter.label,
          stage_id: section.node_id,
          rating: result.grade,
          duration: result.seconds,
          accuracy: result.accuracy,
          create_timestamp,
        },
      ];
    }),
  );
}

// ───── What games report ─────

const counts = ['level_id', 'stars', 'right', 'wrong', 'duration', 'client_timestamp'] as const;
type Sent = {course_id: number; lesson_id: number; user_data: unknown};

const isPlay = (sent: unknown): sent is Omit<CoursePlay, 'course_id' | 'lesson_id'> =>
  isPlainObject(sent) && counts.every(name => Number.isFinite(sent[name]) && Number(sent[name]) >= 0);

export const fields: Record<string, Handler> = {
  /** Each report has the time of its last play. */
  recentStudyReport3(_, context) {
    const {now} = context.store;
    const progress = new Progress(context);
    // The mall is open in the Chinese build only.
    const trees = [progress.tree, ...(context.language === 'zh' ? [mallTree()] : [])];
    const items = [
      ...courseReports(context, progress),
      ...furtherReports(context.session().kid, trees),
      ...practiceReports(context),
    ].map(item => {
      // A phone's clock can be ahead.
      const create_timestamp = Math.floor(Math.min(now, item.create_timestamp));
      const duration = Math.round(item.duration ?? 0);
      return {...item, create_timestamp, duration, is_within_30_days: now - create_timestamp <= MONTH};
    });
    return sortBy(items, [({create_timestamp}) => -create_timestamp]);
  },

  /** Without a reply, phones send a result again. It is recognised by its time. */
  addCourseLessonStudyReport({course_id, lesson_id, user_data}: Sent, context) {
    if (!isPlay(user_data)) throw new Refusal(1102);
    const {kid} = context.session();
    const {course_plays = []} = kid;
    const {level_id, stars, right, wrong, duration, client_timestamp} = user_data;
    const isKnown = course_plays.some(
      play => play.lesson_id === lesson_id && play.client_timestamp === client_timestamp,
    );
    if (!isKnown) {
      const play = {course_id, lesson_id, level_id, stars, right, wrong, duration, client_timestamp};
      kid.course_plays = [...course_plays, play];
    }
    return {status: true};
  },
};
