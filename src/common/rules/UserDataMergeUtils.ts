import {isPlainObject, mapValues} from 'es-toolkit';
import type {ChapterRecord, GameData, GameRecord, LevelRecord} from '#/data/types/game';

type Merge<Value> = (first: Value, second: Value) => Value;

/** Games write the records, so anything that is no record counts as missing. */
function mergeOne<Value extends object>(first: Value | undefined, second: Value | undefined, merge: Merge<Value>) {
  if (!isPlainObject(second)) return first!;
  return isPlainObject(first) ? merge(first, second) : second;
}

/** Merges each member that both have, and keeps the others. */
const mergeEach = <Value extends object>(
  first: Record<string, Value>,
  second: Record<string, Value>,
  merge: Merge<Value>,
): Record<string, Value> => ({
  ...second,
  ...mapValues(first, (value, name) => mergeOne(value, second[name], merge)),
});

/** Any number is more than a missing one. */
const isMore = (one?: number, other?: number) => (one ?? -Infinity) > (other ?? -Infinity);

/** The result with more stars, or else with the higher score. It gets the higher score of both. */
function mergeLevel(first: LevelRecord, second: LevelRecord): LevelRecord {
  const isSecond = isMore(second.star, first.star) || (second.star === first.star && isMore(second.score, first.score));
  const [better, other] = isSecond ? [second, first] : [first, second];
  return isMore(other.score, better.score) ? {...better, score: other.score} : better;
}

const levelsOf = ({levels}: ChapterRecord) => (Array.isArray(levels) ? levels : []);

function mergeChapter(first: ChapterRecord, second: ChapterRecord): ChapterRecord {
  const merged = {...second, ...first};
  if (isMore(second.max_score, first.max_score)) merged.max_score = second.max_score;
  const [one, other] = [levelsOf(first), levelsOf(second)];
  const length = Math.max(one.length, other.length);
  if (length > 0) merged.levels = Array.from({length}, (_, i) => mergeOne(one[i], other[i], mergeLevel));
  return merged;
}

/** The best results of both. Where they are equal, the first record stays as it is. */
export const mergeGame = (first: GameRecord, second: GameRecord): GameRecord => mergeEach(first, second, mergeChapter);

export const UserDataMergeUtils = {
  mergeGameData(local: GameData, remote: GameData): GameData {
    const merged = Object.keys(local).length ? mergeEach(local, remote, mergeGame) : remote;
    console.log('merge result ', JSON.stringify(merged));
    return merged;
  },
};
