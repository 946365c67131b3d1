import {isPlainObject, sumBy} from 'es-toolkit';
import {mallTree} from '../../content/data/furtherCourses';
import {isGame} from '../../content/data/sections';
import {LessonType} from '../../src/data/DataType';
import {extendCourseGameKey, SERVER_PRIVATE_DATA_PREFIX} from '../../src/data/Enumerations/games';
import type {CourseNode, LessonNode, LessonRef} from '../../src/data/types/course';
import type {LessonGameData} from '../../src/data/types/game';
import type {Context, Handler} from '../Context';
import {MAX_STARS} from '../practice';
import {Progress} from './courses';

/** A lesson with sections, evaluated by its logs. */
function sectionLesson({lesson_id: id, label: title, icon, sections}: LessonNode, progress: Progress) {
  const games = sections.filter(section => isGame(section.id));
  const rating = progress.gradeOf(id);
  const stars = sumBy(games, section => Math.min(MAX_STARS, progress.resultOf(id, section).star ?? 0));
  return {id, title, icon, rating, stars, most: MAX_STARS * games.length, is_done: Boolean(rating)};
}

/** A lesson that is a game of its own, evaluated by the game's own record, which the phone uploads. */
function gameLesson(course: CourseNode, lesson: LessonRef, {records}: {records: Record<string, unknown>}) {
  const {lesson_id: id, label: title, icon, total_star = 0, children = []} = lesson;
  const isExam = lesson.type === LessonType.Exam;
  const stored = records[SERVER_PRIVATE_DATA_PREFIX + extendCourseGameKey(course.course_id, id)];
  const found = isPlainObject(stored) ? stored[isExam ? `course_final_test_${course.node_id}` : 'game'] : undefined;
  const data: Partial<LessonGameData> = isPlainObject(found) ? found : {};
  const stages = Array.isArray(data.levels) ? data.levels.filter(isPlainObject) : [];
  const done = stages.filter(({star}) => Number(star) > 0);
  return {
    id,
    title,
    icon,
    stars: isExam
      ? 0
      : Math.min(
          total_star,
          sumBy(done, ({star}) => Number(star)),
        ),
    most: isExam ? 0 : total_star,
    is_done: Boolean(
      isExam ? data.is_finished : data.complete_lesson || done.length >= sumBy(children, group => group.levels.length),
    ),
  };
}

type Sent = {course_id?: number | null; lesson_id?: number | null};

export const fields: Record<string, Handler> = {
  /**
   * The progress in a course, for the lesson that was just played. `course_id` is the id that games use. Lessons of the
   * units are started without one.
   */
  courseLessonStudyReport({course_id, lesson_id}: Sent, context: Context) {
    const {kid} = context.session();
    const progress = new Progress(context);
    const courses = [progress.tree, mallTree()].flatMap(tree => Object.values(tree.courses));
    const course = courses.find(
      other =>
        (!course_id || other.course_id === course_id) && other.children.some(lesson => lesson.lesson_id === lesson_id),
    );
    if (!course) return {user_data: null};
    const lessons = course.children.flatMap(ref => {
      const lesson = progress.tree.lessons[ref.lesson_id];
      if (!lesson) return [gameLesson(course, ref, kid)];
      return lesson.sections.some(({id}) => isGame(id)) ? [sectionLesson(lesson, progress)] : [];
    });
    // A unit's report lesson has nothing to play.
    return {user_data: lessons.some(({id}) => id === lesson_id) ? {title: course.label, lesson_id, lessons} : null};
  },
};
