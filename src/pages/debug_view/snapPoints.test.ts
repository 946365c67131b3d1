import {restingPoint} from './snapPoints';

test.each([
  // Offset and speed at the release, last snap point, next snap point.
  [-100, 0, 100, -300],
  [-99, 0, 100, 100],
  [60, -3400, 100, -300],
  [-250, 4000, -300, 100],
  [-301, 0, -300, undefined],
  [-301, 0, 100, -300],
])('a sheet at %i with %i points a second, last at %i, rests at %s', (offset, velocity, snapPoint, target) => {
  expect(restingPoint(offset, velocity, snapPoint)).toBe(target);
});
