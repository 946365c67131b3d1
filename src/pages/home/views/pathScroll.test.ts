import {nextDock, sideOfLesson} from './pathScroll';

test.each([
  ['with a header', 80, [80, 80, undefined, undefined, 0, 0]],
  ['without a header, where nothing is half hidden', 0, [0, 0, 0, 0, 0, 0]],
])('%s, the path goes on to the other end of the header', (_, dockHeight, next) => {
  expect([0, 0.5, 1, 79, 79.5, 900].map(y => nextDock(y, dockHeight))).toEqual(next);
});

test('the current lesson is after, in or before the visible part', () => {
  expect([99, 100, 200, 201].map(y => sideOfLesson(y, 100, 200))).toEqual([-1, 0, 0, 1]);
});
