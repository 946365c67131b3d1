import type {GameData, LevelRecord} from '#/data/types/game';
import {UserDataMergeUtils} from './UserDataMergeUtils';

const {mergeGameData} = UserDataMergeUtils;
const print = jest.spyOn(console, 'log').mockImplementation();

test('merging keeps the better result of each level, and all earned stars', () => {
  const cases: [local: LevelRecord[], remote: LevelRecord[], merged: LevelRecord[]][] = [
    [
      [{star: 2}, {star: 1}],
      [{star: 3}, {star: 1}, {star: 2}],
      [{star: 3}, {star: 1}, {star: 2}],
    ],
    [[{star: 2, score: 90}], [{star: 2, score: 80}], [{star: 2, score: 90}]],
    [[{star: 1, score: 50}], [{star: 1, score: 70}], [{star: 1, score: 70}]],
    [[{star: 3, score: 80}], [{star: 1, score: 90}], [{star: 3, score: 90}]],
    [[{star: 3}], [{score: 50}], [{star: 3, score: 50}]],
    [[{score: 50}], [{score: 70}], [{score: 70}]],
    [[{score: 50}], [{star: 1}], [{star: 1, score: 50}]],
    [[{star: 3, score: 80, time: 9}], [{star: 2, score: 90, time: 5}], [{star: 3, score: 90, time: 9}]],
    [[{star: 2, time: 9}], [{star: 2, time: 5}], [{star: 2, time: 9}]],
    [[{star: 1}, {star: 1}], [{star: 1}], [{star: 1}, {star: 1}]],
  ];
  for (const [local, remote, levels] of cases) {
    const [one, other]: GameData[] = [{a: {1: {levels: local}}}, {a: {1: {levels: remote}}}];
    const merged = mergeGameData(one!, other!);
    expect(merged).toEqual({a: {1: {levels}}});
    // Otherwise two phones would send theirs in turn.
    expect([one, other].map(known => mergeGameData(merged, known!))).toEqual([merged, merged]);
  }
});

test('games, chapters and best scores of both sides are merged', () => {
  const remote: GameData = {
    a: {1: {max_score: 120}, 2: {max_score: 120, other: 'remote'}, 3: {max_score: 5}, 4: {levels: [{star: 1}]}},
    c: {1: {max_score: 1}},
    d: {1: {max_score: 2}},
  };
  expect(mergeGameData({}, remote)).toBe(remote);
  const local: GameData = {a: {1: {max_score: 150}, 2: {other: 'local'}, 4: {}}, b: {1: {max_score: 9}}};
  expect(mergeGameData(local, remote)).toEqual({
    a: {1: {max_score: 150}, 2: {max_score: 120, other: 'local'}, 3: {max_score: 5}, 4: {levels: [{star: 1}]}},
    b: {1: {max_score: 9}},
    c: {1: {max_score: 1}},
    d: {1: {max_score: 2}},
  });
  expect(print).toHaveBeenLastCalledWith('merge result ', expect.stringContaining('"b"'));
});

test('what is broken on one side is taken from the other', () => {
  const local = JSON.parse('{"a": {"1": null, "2": {"max_score": 1}}, "b": {"1": {"levels": [null, {"star": 2}]}}}');
  const remote = JSON.parse(
    '{"a": {"1": {"max_score": 2}, "2": 5}, "b": {"1": {"levels": [{"star": 1}, 0]}}, "c": {}}',
  );
  const merged = {a: {1: {max_score: 2}, 2: {max_score: 1}}, b: {1: {levels: [{star: 1}, {star: 2}]}}, c: {}};
  expect([mergeGameData(local, remote), mergeGameData(remote, local)]).toEqual([merged, merged]);
});
