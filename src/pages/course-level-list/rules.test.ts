/*
 * Checks the page's rules with tables: which taps are refused, which report a lesson has, and
 * which mark and star count a level shows. Places are written as pairs of section and level index,
 * and small helpers turn them into the objects that the rules take.
 */
import {starsOf} from '#/common/rules/home';
import type {LessonSection, SectionRecord} from '#/data/types/course';
import {isRefused, markOf, reportOf, type Mark} from './rules';

type Place = [section: number, level: number];
const place = ([sectionIndexInLesson, levelIndexInSection]: Place) => ({sectionIndexInLesson, levelIndexInSection});
const current = ([currentSectionIndexInLesson, currentLevelIndexInSection]: Place) => ({
  currentSectionIndexInLesson,
  currentLevelIndexInSection,
});
/**
 * Only the section index of -1 makes a lesson complete; the level index is then ignored.
 */
const COMPLETE: Place = [-1, 0];

// The section decides before the level: [2, 0] lies after [1, 1] although its level index is
// smaller. Within section 1, level 2 is one step ahead and refused.
test.each<[tapped: Place, current: Place, isUnlocked: boolean, isRefused: boolean]>([
  [[1, 1], [1, 1], false, false],
  [[1, 0], [1, 1], false, false],
  [[0, 2], [1, 1], false, false],
  [[1, 2], [1, 1], false, true],
  [[2, 0], [1, 1], false, true],
  [[2, 0], [1, 1], true, false],
  [[3, 0], COMPLETE, false, false],
])('a tap on %j while %j is the current level (unlocked: %s) is refused: %s', (tapped, turn, isUnlocked, expected) => {
  expect(isRefused(place(tapped), current(turn), isUnlocked)).toBe(expected);
});

// The first row shows that a free course wins over the order of its sections. For the others only
// the first four ids count: a fifth does no harm, but a missing or swapped one falls back to
// `lesson-report`.
test.each([
  [10001, [2, 5, 6, 4], 'course-trial-report'],
  [10000, [1, 2, 3, 4], 'lesson-report'],
  [20000, [2, 5, 6, 4, 1], 'computing-topics-report'],
  [1, [2, 5, 4], 'lesson-report'],
  [1, [5, 2, 6, 4], 'lesson-report'],
])('lesson %d with the sections %j has the %s', (lesson_id, ids, report) => {
  expect(reportOf({lesson_id, sections: ids.map(id => ({id}))})).toBe(report);
});

const section = (id: number, ...levels: number[]): LessonSection => ({
  id,
  name: '',
  short_name: '',
  children: levels.map(level_id => ({level_id})),
});
/**
 * A video with one level, a game with three and the report, so the places below index into this
 * array.
 */
const sections = [section(0, 1), section(1, 11, 12, 13), section(4, 41)];
/**
 * Names only level 12. The section's own star must not pass to its other levels, so 11 and 13
 * count 0.
 */
const explored = {star: 1, levels: [{id: 12, star: 2}]};

// The same level without stars gives `none` in an unfinished lesson but `stars` in a complete one.
// A record whose `levels` is no array has to count as 0 stars and not throw.
test.each<[string, Place, current: Place, SectionRecord, Mark, stars: number]>([
  ['a watched video, whose record names no level', [0, 0], [1, 0], {star: 3, levels: [{star: 3}]}, 'stars', 3],
  ['one of several levels', [1, 1], [1, 2], explored, 'stars', 2],
  ['an earlier level without stars', [1, 0], [1, 2], explored, 'none', 0],
  ['the same in a complete lesson', [1, 0], COMPLETE, explored, 'stars', 0],
  ['the current level', [1, 2], [1, 2], explored, 'play', 0],
  ['a level of a malformed record', [1, 0], [1, 2], {levels: {} as never}, 'none', 0],
  ['the report too early', [2, 0], [1, 2], {}, 'lock', 0],
  ['the report at the end', [2, 0], COMPLETE, {}, 'medal', 0],
])('the marks of %s', (_, at, turn, record, mark, stars) => {
  const shown = sections[at[0]]!;
  const item = shown.children[at[1]]!;
  expect(markOf({...place(at), section: shown, item}, current(turn), record)).toBe(mark);
  expect(starsOf(shown, item, record)).toBe(stars);
});
