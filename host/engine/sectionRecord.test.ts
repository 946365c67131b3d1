import {addStage, retake} from './sectionRecord';

const stages = (...stars: number[]) => stars.map((star, i) => ({id: i + 1, star}));

test.each([
  {what: 'the first of three', before: {}, played: {id: 1, star: 3}, after: {star: 0, levels: stages(3)}},
  {
    what: 'the last',
    before: {levels: stages(3, 2)},
    played: {id: 3, star: 3},
    after: {star: 3, levels: stages(3, 2, 3)},
  },
  {
    what: 'a worse repetition',
    before: {star: 2, levels: stages(2, 2, 2)},
    played: {id: 2, star: 1},
    after: {star: 2, levels: stages(2, 2, 2)},
  },
  {
    what: 'a better one',
    before: {star: 1, levels: stages(1, 1, 2)},
    played: {id: 2, star: 3},
    after: {star: 2, levels: stages(1, 3, 2)},
  },
])('a section after $what', ({before, played, after}) => {
  expect(addStage(before, [1, 2, 3], played)).toEqual(after);
});

test('the newest result of a unit test counts, and the best one is kept for the coins', () => {
  const [bad, good] = [1, 3].map(star => ({id: 7101, star}));
  expect(retake(retake({}, good!), bad!)).toEqual({star: 1, levels: [bad], best: 3});
  expect(retake({star: 2}, bad!).best).toBe(2);
});
