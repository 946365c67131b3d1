import {isPlainObject, mean} from 'es-toolkit';
import {CourseType} from '#/data/DataType';
import {lessonGrades, type SectionId} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {
  CategoryNode,
  CourseNode,
  CourseProgress,
  CourseTree,
  CurrentUnit,
  HomeItem,
  HomeLessonItem,
  LessonGrade,
  LessonNode,
  LessonSection,
  LessonStatus,
  SectionAnswer,
  SectionLevelItem,
  SectionRecord,
} from '#/data/types/course';

// ───── Stars and grades ─────

/** Games write the records, so a malformed list counts as empty. */
export const playedLevels = ({levels}: SectionRecord = {}) =>
  Array.isArray(levels) ? levels.filter(isPlainObject) : [];

/**
 * Stars of one level of a lesson's section. A video's record has no levels, so a section's only level gets the stars of
 * the section.
 */
export const starsOf = ({children}: LessonSection, {level_id}: SectionLevelItem, record?: SectionRecord) =>
  (children.length === 1 ? record?.star : playedLevels(record).find(({id}) => id === level_id)?.star) ?? 0;

/**
 * The record of a section with at least as many stars as its stages have on average. It can have fewer if the stages were
 * played on two phones.
 */
export function withStarsOfStages(section: LessonSection, record: SectionRecord): SectionRecord {
  const stars = section.children.map(level => starsOf(section, level, record));
  const average = stars.length > 0 && stars.every(Boolean) ? Math.round(mean(stars)) : 0;
  return average > (record.star ?? 0) ? {...record, star: average} : record;
}

const REPORT: typeof SectionId.report = 4;

/** `records` in the order of the sections. A report has no stars to earn. */
export const areSectionsDone = (sections: {id: number}[], records: (SectionRecord | undefined)[]) =>
  sections.every(({id}, i) => id === REPORT || records[i]?.star);

function gradeOfStars(stars: number): LessonGrade {
  if (stars < 5) return 'B-';
  if (stars < 7) return 'B';
  return stars < 9 ? 'A' : 'A+';
}

/** Parses the `detail` of a unit test's record; undefined if it is broken. */
export function parseAnswers(text: string): SectionAnswer[] | undefined {
  try {
    const answers: unknown = JSON.parse(text);
    return Array.isArray(answers) ? answers : undefined;
  } catch {
    return undefined;
  }
}

/** `maxSpeed`: right answers per minute. */
function gradeOfAnswers(answers: SectionAnswer[], maxSpeed = 8): LessonGrade {
  const right = answers.filter(answer => answer?.is_success);
  const share = right.length / answers.length;
  if (share >= 0.9) {
    const minutes = right.reduce((sum, {duration}) => sum + duration, 0) / 60;
    return right.length / minutes > 0.75 * maxSpeed ? 'A+' : 'A';
  }
  if (share >= 0.7) return 'B+';
  return share >= 0.6 ? 'B' : 'C';
}

/**
 * Grade of a lesson whose sections are done. A unit test is graded by its answers, stored as text in `detail` of its
 * record; without them it has no grade.
 */
export function gradeLesson(
  {lesson_type, max_speed}: Pick<LessonNode, 'lesson_type' | 'max_speed'>,
  records: (SectionRecord | undefined)[],
  detail = '',
) {
  if (lesson_type !== 'course_test') return gradeOfStars(records.reduce((sum, record) => sum + (record?.star ?? 0), 0));
  const answers = parseAnswers(detail);
  return answers && gradeOfAnswers(answers, max_speed);
}

const grades: readonly unknown[] = lessonGrades;
export const isGrade = (status?: LessonStatus) => grades.includes(status);

/** Whether a lesson's grade replaces the stored status of the lesson. */
function isBetter(won: LessonGrade, stored: LessonStatus) {
  return stored === 'history_completed' || grades.indexOf(won) < grades.indexOf(stored);
}

/**
 * The status of a lesson. The stored one counts, unless the records of the sections give a better grade: stars can be won
 * later, or on another phone. For a unit test the newest grade counts, which is the stored one.
 */
export function lessonStatus(
  lesson: LessonNode,
  records: (SectionRecord | undefined)[],
  stored?: LessonStatus,
): LessonStatus | undefined {
  const {lesson_type, sections = []} = lesson;
  const isFixed = stored && (lesson_type === 'course_test' || sections.length === 0);
  if (isFixed || !areSectionsDone(sections, records)) return stored || undefined;
  const won = gradeLesson(lesson, records, records[0]?.levels?.[0]?.detail);
  return won && (!stored || isBetter(won, stored)) ? won : stored || undefined;
}

// ───── Units ─────

/** The numbered units of a level; with `category` 0 its introduction. */
export function unitsOf({levels, category: categories}: CourseTree, levelId: number, category = 1) {
  const node = levels[levelId]?.children[category];
  return (node && categories[node.node_id]?.children) ?? [];
}

/** The unit's lessons that parents see listed: a numbered unit's report, which has no sections, is none. */
export function taughtLessons({lessons}: CourseTree, {course_type, children}: CourseNode) {
  if (course_type !== CourseType.NUMBER) return children;
  return children.filter(({lesson_id}) => lessons[lesson_id]?.sections?.length);
}

/** Id of the unit's test; some units have none. */
export const unitTestOf = ({courses, lessons}: CourseTree, unitId: number) =>
  courses[unitId]?.children.find(({lesson_id}) => lessons[lesson_id]?.lesson_type === 'course_test')?.lesson_id;

/** The server's progress of a level; undefined if this phone has newer results. */
export const newerProgress = (known: CourseProgress | undefined, localTime = 0) =>
  known && (known.update_ts || -1) >= localTime ? known : undefined;

/**
 * Index of the next unit: the last one with a status, or the one after it if its test has a result. A skipped test has
 * none. -1 without units.
 */
export function nextUnitIndex(
  {courses, lessons}: CourseTree,
  units: CategoryNode['children'],
  statuses: ById<LessonStatus>,
) {
  const lastLessons = units.map(({node_id}) =>
    courses[node_id]?.children.findLast(({lesson_id}) => statuses[lesson_id]),
  );
  const touched = lastLessons.findLastIndex(Boolean);
  const {lesson_id = 0} = lastLessons[touched] ?? {};
  const isTested = lessons[lesson_id]?.lesson_type === 'course_test' && statuses[lesson_id] !== 'skipped';
  return touched + 1 < units.length && (touched < 0 || isTested) ? touched + 1 : touched;
}

// ───── Order ─────

/** A lesson by its place in the level. `unitIndex` is -1 outside the numbered units. */
export type LessonPlace = {unitIndex: number; lessonIndex: number};

/**
 * Whether a lesson comes after the current one. Always false for the first lesson of a unit, and for all lessons once
 * the current unit is done.
 */
export const isAheadOf = (current: LessonPlace, {unitIndex, lessonIndex}: LessonPlace) =>
  lessonIndex !== 0 &&
  current.lessonIndex !== -1 &&
  (unitIndex > current.unitIndex || (unitIndex === current.unitIndex && lessonIndex > current.lessonIndex));

// ───── Rows of the home ─────

interface RowHeights {
  firstItemHeight: number;
  unitDividerHeight: number;
  itemHeight: number;
  lessonDividerHeight: number;
  itemEnhanceMargin: number;
}

type Row = Pick<HomeLessonItem, 'type' | 'height'>;
type PlacedLesson = Omit<HomeLessonItem, keyof Row>;

/** Each unit, followed by its lessons. */
const rows = (
  {children: units}: CategoryNode,
  {courses, lessons}: CourseTree,
  heights: Pick<RowHeights, 'firstItemHeight' | 'unitDividerHeight'>,
  lessonRow: (lesson: PlacedLesson, kind: LessonNode['lesson_type']) => Row,
) =>
  units.flatMap((unit, unitIndex): HomeItem[] => {
    const {children = []} = courses[unit.node_id] ?? {};
    return [
      unitIndex === 0
        ? {...unit, index: 0, type: 'firstUnit', height: heights.firstItemHeight}
        : {...unit, index: unitIndex, type: 'unit', height: heights.unitDividerHeight},
      ...children.map((lesson, index) => {
        const placed = {...lesson, unitIndex, index, length: children.length, course_node_id: unit.node_id};
        return {...placed, ...lessonRow(placed, lessons[lesson.lesson_id]?.lesson_type)};
      }),
    ];
  });

export function landscapeRows(category: CategoryNode, tree: CourseTree, heights: RowHeights) {
  const {itemHeight, lessonDividerHeight, itemEnhanceMargin} = heights;
  return rows(category, tree, heights, ({index}, kind) => {
    if (kind === 'calculate' || kind === 'course_test') {
      return {type: 'calculate', height: itemEnhanceMargin + itemHeight};
    }
    if (index === 0) return {type: 'firstInUnit', height: itemHeight};
    return {type: 'lesson', height: lessonDividerHeight + itemHeight};
  });
}

/** The current lesson's row has one more gap, and the row after it one less. */
export function portraitRows(
  category: CategoryNode,
  tree: CourseTree,
  heights: RowHeights & {unitPadding: number},
  current: CurrentUnit | undefined,
) {
  const {itemHeight: card, lessonDividerHeight: gap, unitPadding: padding, itemEnhanceMargin: margin} = heights;
  return rows(category, tree, heights, ({index, length, course_node_id}, kind) => {
    const isMarked = course_node_id === current?.id && current.lesson.index !== -1;
    const after = isMarked ? index - current.lesson.index : undefined;
    if (index === 0 && after === 0) return {type: 'currentFirstInUnit', height: padding + card + gap};
    if (index === 0) return {type: 'firstInUnit', height: padding + card};
    if (index === length - 1)
      return {type: after === 0 ? 'currentLastInUnit' : 'lastInUnit', height: gap + card + padding};
    if (kind === 'calculate') {
      if (after === 0) return {type: 'currentCalculate', height: margin + card + gap};
      if (after === 1) return {type: 'currentNextCalculate', height: margin + card - gap};
      return {type: 'calculate', height: margin + card};
    }
    if (after === 0) return {type: 'current', height: card + 2 * gap};
    if (after === 1) return {type: 'currentNext', height: card};
    return {type: after === -1 ? 'currentPrevious' : 'lesson', height: gap + card};
  });
}
