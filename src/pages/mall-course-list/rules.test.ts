import {settleCourse} from './rules';

test.each<[string, current: number, finished: number[], done: number[], expected: [number, number[]]]>([
  ['nothing studied yet', -1, [], [], [1, []]],
  ['the stored one stays until it is done', 3, [1], [1], [3, [1]]],
  ['one that is done gives way to the first that is not', 3, [1], [1, 3], [2, [1, 3]]],
  ['several were done on another phone', 1, [], [1, 2], [3, [1, 2]]],
  ['a finished one was played again', 1, [1], [1], [2, [1]]],
  ['all are done: the last one stays', 2, [1, 3], [1, 2, 3], [2, [1, 3, 2]]],
  ['the mall has dropped the stored one', 9, [1], [], [2, [1]]],
  ['and all that is left is done', 9, [3, 2, 1, 9], [1, 2, 3], [1, [3, 2, 1, 9]]],
])('%s', (_, current, finished, done, [next, all]) => {
  expect(settleCourse([1, 2, 3], {current, finished}, new Set(done))).toEqual({current: next, finished: all});
});

test('the stored course is kept when the mall could not be loaded', () => {
  expect(settleCourse([], {current: 3, finished: [1]}, new Set())).toEqual({current: 3, finished: [1]});
});
