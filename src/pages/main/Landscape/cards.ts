import {colors} from '#/common/theme';
import {CourseType} from '#/data/DataType';
import {SectionId} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {CourseNode, LessonNode, LessonRef, LessonStatus} from '#/data/types/course';
import {MiniCourseManager, readPlayedLesson} from '#/managers/MiniCourseManager';
import {byLang} from '#/utils';

// What the cards of a unit show.

/** `currentLessonIndexInCourse`: the unit's next lesson, -1 when its last one is done. */
export type CardPlace = {lessonIndex: number; currentLessonIndexInCourse: number};

export function cardOpacity(place: CardPlace, courseType: CourseType, isCurrentUnit: boolean) {
  const {lessonIndex, currentLessonIndexInCourse: current} = place;
  if (courseType === CourseType.FREE || current === -1 || lessonIndex === 0) return 1;
  return lessonIndex > current || !isCurrentUnit ? 0.7 : 1;
}

/** The sign at a card's foot. A card that `isOpen` is never locked. */
export function markOf(place: CardPlace & {isOpen?: boolean}, progress: number, status?: LessonStatus) {
  const {lessonIndex, currentLessonIndexInCourse: current} = place;
  if (MiniCourseManager.getInstance().checkLessonStatusHasGrade(status)) return 'grade';
  if (!place.isOpen && current !== -1 && lessonIndex > current) return 'lock';
  if (progress > 0) return 'ring';
  return lessonIndex === current ? 'play' : undefined;
}

/** The kind of training that begins with this lesson. White text reaches a contrast of 4.5 on each colour. */
export function sectionLabel(unit: CourseNode, {lesson_type}: LessonNode, lessonIndex: number) {
  const advanced = byLang('进阶训练', 'Advanced');
  const test = byLang('单元测试', 'Unit test');
  if (unit.course_type === CourseType.FREE) return {text: byLang('体验内容', 'Trial'), color: '#0b8459'};
  if (lesson_type === 'operation') return {text: advanced, color: '#0a7f91'};
  if (lesson_type === 'normal' && lessonIndex === 0) return {text: byLang('基础训练', 'Basics'), color: '#1473d2'};
  if (lesson_type === 'calculate') return {text: advanced, color: '#a86600'};
  if (lesson_type === 'course_test') return {text: test, color: colors.deepRed};
  if (lesson_type === 'report') return {text: test, color: '#c2530c'};
  return undefined;
}

type Reached = {isDone: boolean; progress: number};
const share = (part: number, whole: number) => (whole ? Math.min(1, part / whole) : 0);

/** A lesson of an extended unit has neither sections nor a status; its game stores the progress. */
function reachedInGame(unit: CourseNode, lesson: LessonRef): Reached {
  const {isDone, finished, total} = readPlayedLesson(unit, lesson, {isWatched: true});
  return {isDone, progress: isDone ? 1 : share(finished, total)};
}

function reachedInSections({lesson_id, sections = []}: LessonNode, statuses: ById<LessonStatus>): Reached {
  const {getSectionData} = MiniCourseManager.getInstance();
  const games = sections.filter(({id}) => id !== SectionId.report);
  const starred = games.filter(({id}) => getSectionData(lesson_id, id).star);
  return {isDone: (statuses[lesson_id] || 'skipped') !== 'skipped', progress: share(starred.length, games.length)};
}

/** The unit's lessons with their progress from 0 to 1, and the one that is next. */
export function readUnit(unit: CourseNode, records: ById<LessonNode>, statuses: ById<LessonStatus>) {
  const lessons = unit.children.map(ref => {
    const lesson = records[ref.lesson_id] ?? (ref as LessonNode);
    const isGame = unit.course_type === CourseType.SPACE;
    return {lesson, ...(isGame ? reachedInGame(unit, ref) : reachedInSections(lesson, statuses))};
  });
  const next = lessons.findLastIndex(({isDone}) => isDone) + 1;
  return {lessons, currentLessonIndexInCourse: next < lessons.length ? next : -1};
}
