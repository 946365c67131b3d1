import {isEqual, isPlainObject, isUndefined, mapValues, omitBy, pick, pickBy} from 'es-toolkit';
import {GameKey, SectionId, isExtendCourseGameKey, isSectionGameKey} from '#/data/Enumerations';
import type {GamePrivateData} from '#/data/types/game';
import {playedLevels} from './home';

type Fields = Record<string, unknown>;

const numberOf = (value: unknown) => Number(value) || 0;

/** The newer record, with each number and flag that is higher in the older one. */
const withHigher = (newer: Fields, older: Fields): Fields => ({
  ...newer,
  ...pickBy(older, (value, name) => numberOf(value) > numberOf(newer[name])),
});

/** Keeps the better result of each stage of a section or lesson, with all numbers of that result. */
function mergeStages(newer: Fields, older: Fields) {
  const levels = [...playedLevels(newer)];
  for (const stage of playedLevels(older)) {
    const at = levels.findIndex(({id}) => id === stage.id);
    if (at < 0) levels.push(stage);
    else if (numberOf(stage.star) > numberOf(levels[at]!.star)) levels[at] = stage;
  }
  const totals = withHigher(newer, pick(older, ['star', 'complete_lesson', 'is_finished']));
  return levels.length > 0 ? {...totals, levels} : totals;
}

const mostStars = ({star, best = star}: Fields) => numberOf(best);

/** The newest result of a unit test counts. `best` keeps the most stars, so that none is paid for twice. */
const mergeTest = (newer: Fields, older: Fields) =>
  mostStars(older) > mostStars(newer) ? {...newer, best: mostStars(older)} : newer;

/** Merges two values of an entry. If their form is unknown, the newer one counts. */
export function mergePrivateEntry(gameKey: string, name: string, newer: unknown, older: unknown): unknown {
  if (!isPlainObject(newer) || !isPlainObject(older)) return newer;
  // Numbers of reviews, by chapter.
  if (gameKey === GameKey.practice) return withHigher(newer, older);
  if (isExtendCourseGameKey(gameKey)) return mergeStages(newer, older);
  if (!isSectionGameKey(gameKey) || name !== 'user_data') return newer;
  const merge = gameKey.endsWith(`_${SectionId.unitTest}`) ? mergeTest : mergeStages;
  // Testers reset a section by storing a value without it.
  return mapValues(newer, (record, id) => {
    const other: unknown = older[id];
    return isPlainObject(record) && isPlainObject(other) ? merge(record, other) : record;
  });
}

const writesOf = ({__id__ = 0}: GamePrivateData) => __id__;

/**
 * The record with more writes counts, with the best results of the other one. If that changes it, it counts as written
 * once more, because phones of older versions only take over a record with more writes. Returns `remote` itself if it
 * lacks nothing.
 */
export function mergePrivateData(gameKey: string, local: GamePrivateData, remote: GamePrivateData): GamePrivateData {
  const [newer, older] = writesOf(local) > writesOf(remote) ? [local, remote] : [remote, local];
  const best = mapValues(newer, (value, name) => mergePrivateEntry(gameKey, String(name), value, older[name]));
  const merged = {...omitBy(older, isUndefined), ...best};
  return isEqual(merged, newer) ? newer : {...merged, __id__: writesOf(newer) + 1};
}
