/*
 * Tests the landscape home on a built course, first through its plain functions for places, marks,
 * opacity and progress, then through rendered pages. Before each test the user, the course and the
 * progress are reset, and a test adds the grades or game records that it needs. The clock is
 * faked, so rendered tests let time go by with `pass`.
 */
import React from 'react';
import {fireEvent, screen, within} from '@testing-library/react';
import {CourseType} from '#/data/DataType';
import {extendCourseGameKey, sectionGameKey} from '#/data/Enumerations';
import type {LessonStatus} from '#/data/types/course';
import {PackageManager} from '#/managers/PackageManager';
import {glyphs} from '#/resource/glyphs';
import {store} from '#/state/DataStore';
import {buildCourse, pass, renderPages, resetUser, setCourse, setLayout, setProgress} from '#/testing';
import {LandscapeHome} from '.';
import {cardOpacity, markOf, readUnit} from './cards';
import {Item} from './Item';
import {calculateRecommendPageX} from './utils';

/**
 * Shared by all tests, which also take the expected lessons and units from it.
 */
const tree = buildCourse();

// The cards ask the phone for their pictures.
beforeAll(() => startBackend());
beforeEach(async () => {
  // `queueMicrotask` stays real, so work queued with it runs without moving the fake clock.
  jest.useFakeTimers({doNotFake: ['queueMicrotask']});
  setLayout('HD');
  resetUser();
  setCourse(tree);
  await setProgress({});
});

// Level 7001 has three trial lessons, five numbered units from 2101 on, and the extended unit 2151.
test.each([
  ['the first trial lesson', 2100, 0, 30],
  ['the first numbered unit', 2101, 0, 30 + 660.5 + 75],
  ['a later unit', 2102, 2, 765.5 + 1574.5 + 75 + 457],
  ['an unknown unit: the end of the last one', 1, 0, 765.5 + 4 * 1649.5 + 1346 + 75 + 889],
])('the place of %s', (_, courseId, currentLessonIndex, x) => {
  // The sums follow from a card step of 228.5: three cards take 3 * 228.5 - 25 = 660.5, seven take
  // 1574.5, and the third card starts at 2 * 228.5 = 457. Units are 75 apart, so a unit of seven
  // cards moves the next one on by 1649.5. The last 889 is the width of four cards.
  expect(calculateRecommendPageX({courseId, currentLessonIndex})).toBe(x);
});

test.each<[string, number, number, number, LessonStatus, string | undefined, number, number]>([
  // Lesson, the unit's next one, progress, status; mark, opacity in the current unit and in another one.
  ['graded, whatever its progress', 1, 2, 0.5, 'B', 'grade', 1, 0.7],
  ['next', 2, 2, 0, '', 'play', 1, 0.7],
  ['begun', 2, 2, 0.5, '', 'ring', 1, 0.7],
  ['done without a grade', 1, 2, 0, 'history_completed', undefined, 1, 0.7],
  ['skipped and still ahead', 3, 2, 0.5, 'skipped', 'lock', 0.7, 0.7],
  ['first of its unit', 0, 0, 0, '', 'play', 1, 1],
  ['in a finished unit', 3, -1, 0, '', undefined, 1, 1],
])('a card that is %s', (_, lessonIndex, currentLessonIndexInCourse, progress, status, ...look) => {
  const place = {lessonIndex, currentLessonIndexInCourse};
  // Each row is tried in the current unit and in another one; `look` holds the mark and these two
  // opacities.
  const opacities = [true, false].map(isCurrentUnit => cardOpacity(place, CourseType.NUMBER, isCurrentUnit));
  expect([markOf(place, progress, status), ...opacities]).toEqual(look);
});

test('progress counts all sections but the report; in an extended unit it comes from the records of its games', () => {
  const keep = (game: string, field: string, data: object) =>
    PackageManager.getInstance().setGamePrivateData(game, field, data);
  // Returns the index of the current lesson, then the progress of each lesson in order.
  const read = (unitId: number, statuses = {}) => {
    const {lessons, currentLessonIndexInCourse} = readUnit(tree.courses[unitId]!, tree.lessons, statuses);
    return [currentLessonIndexInCourse, lessons.map(({progress}) => progress)];
  };
  keep(sectionGameKey(1283, 1), 'user_data', {1: {star: 2}});
  // One won section gives 1/3, because the report isn't counted. Lesson 1 has a grade but still a
  // progress of 0: grades move the current index, not the progress.
  expect(read(2101, {1: 'A', 961: 'skipped'})).toEqual([1, [0, 1 / 3, 0, 0, 0, 0, 0]]);

  keep(extendCourseGameKey(7151, 21511), 'game', {complete_lesson: true});
  keep(extendCourseGameKey(7151, 21512), 'game', {levels: [{id: 1, star: 3}]});
  // No statuses are passed, so the current index 1 follows from the game records alone: the first
  // game is complete, and the second has one stage of three.
  expect(read(2151)).toEqual([1, [1, 1 / 3, 0, 0]]);
});

test('stages of an extended unit that were won on another device appear on the open home', async () => {
  const placed = {courseId: 2251, unitIndex: -1, gap: 0, left: 0, right: 0};
  await renderPages({Main: () => <Item placed={placed} isPageFocus onLessonClicked={jest.fn()} />});
  const levels = [1, 2].map(id => ({id, star: 3}));
  // Written after rendering, so the test fails if the card reads its record just once. Two won
  // stages of three show as 67%.
  PackageManager.getInstance().setGamePrivateData(extendCourseGameKey(7251, 22511), 'game', {levels});
  await pass(0);
  expect(screen.queryByLabelText('67%')).not.toBeNull();
});

async function show() {
  const onLessonClicked = jest.fn();
  await renderPages({Main: () => <LandscapeHome onLessonClicked={onLessonClicked} />});
  await pass(10);
  await pass(10);
  return onLessonClicked;
}
/**
 * Searches anew at each call, so the result changes as soon as another card becomes current.
 */
const currentCard = () => document.querySelector<HTMLElement>('[aria-selected=true]')!;

test('the current card moves on with a grade, and a finger stays on each trial lesson until its tap', async () => {
  const onLessonClicked = await show();
  fireEvent.click(currentCard());
  expect(onLessonClicked).toHaveBeenLastCalledWith(tree.lessons[1], 0, tree.courses[2101]);
  // Kept in a variable, because after the grade `currentCard()` finds the next card, while the
  // medal is expected on this one.
  const first = currentCard();
  await setProgress({1: 'A+'});
  expect(within(first).getByLabelText('奖牌 A+')).toBeTruthy();
  expect(currentCard().textContent).toBe(tree.lessons[1283]!.label);

  fireEvent.click(screen.getAllByTestId('finger-guide')[2]!.parentElement!);
  expect(onLessonClicked).toHaveBeenLastCalledWith(tree.lessons[10543], 2, tree.courses[2100]);
  // Of the three trial lessons, just the tapped one loses its finger.
  expect(screen.getAllByTestId('finger-guide')).toHaveLength(2);
});

test('only the next trial card has the play mark, and none has a lock', async () => {
  await show();
  const cards = screen.getAllByTestId('finger-guide').map(finger => finger.parentElement!);
  const signs = cards.map(card => [...card.querySelectorAll('svg > path')].map(path => path.getAttribute('d')));
  // The first card has the play glyph as its single path; the other two have no glyph at all.
  expect(signs).toEqual([[glyphs.play.solid], [], []]);
});

test('the unit in view and the side of the current lesson follow the strip', async () => {
  await show();
  // Returns the index of the unit in view, the side of the current lesson and the number of
  // buttons that lead back to it.
  const seenAt = async (scrollLeft: number) => {
    fireEvent.scroll(screen.getByTestId('lesson-strip'), {target: {scrollLeft}});
    await pass(100);
    const {scrolledUnitIndexByLevelId, scrollToTop} = store.getState().util;
    return [scrolledUnitIndexByLevelId[7001], scrollToTop, screen.queryAllByLabelText('回到当前课程').length];
  };
  expect(await seenAt(800)).toEqual([0, 0, 0]);
  // -1 means that the current lesson lies to the left of the view, and the button back appears.
  // One pixel further, the next unit counts as the one in view.
  expect(await seenAt(1814)).toEqual([0, -1, 1]);
  expect(await seenAt(1815)).toEqual([1, -1, 1]);
  await setProgress({1: 'A', 1283: 'A', 213: 'A'});
  // The three grades move the current lesson on, so from the start of the strip it lies to the
  // right, which gives 1. The trial lessons in view have no unit number, hence the -1.
  expect(await seenAt(0)).toEqual([-1, 1, 1]);
});
