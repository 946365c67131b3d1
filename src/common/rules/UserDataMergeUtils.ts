import type {ChapterRecord, GameData, GameRecord, LevelRecord} from '#/data/types/game';

/** Any number is more than a missing one. */
const isMore = (one?: number, other?: number) => (one ?? -Infinity) > (other ?? -Infinity);

/** Returns the better result, with the higher number of stars of both, so that no earned star is lost. */
function betterLevel(local: LevelRecord, remote: LevelRecord): LevelRecord {
  const countsScore = local.star !== undefined || local.score === undefined;
  const isRemote = isMore(remote.star, local.star) || (countsScore && isMore(remote.score, local.score));
  if (!isRemote) return local;
  return isMore(local.star, remote.star) ? {...remote, star: local.star} : remote;
}

function mergeChapter(local: ChapterRecord, remote: ChapterRecord) {
  if (isMore(remote.max_score, local.max_score)) local.max_score = remote.max_score;
  if (!remote.levels) return;
  const levels = (local.levels ??= []);
  remote.levels.forEach((level, i) => {
    levels[i] = i < levels.length ? betterLevel(levels[i]!, level) : level;
  });
}

/** Adds to the `local` record what is missing there or better in the `remote` one. */
export function mergeGame(local: GameRecord, remote: GameRecord) {
  for (const [chapter, record] of Object.entries(remote)) {
    if (!Object.hasOwn(local, chapter)) local[chapter] = record;
    else if (record) mergeChapter(local[chapter]!, record);
  }
}

function mergeGames(local: GameData, remote: GameData) {
  for (const [key, game] of Object.entries(remote)) {
    if (Object.hasOwn(local, key) && local[key]) mergeGame(local[key], game);
    else local[key] = game;
  }
}

export const UserDataMergeUtils = {
  /** Merges the best of both. For a game that both have, the local record is changed in place. */
  mergeGameData(local: GameData, remote: GameData): GameData {
    const merged = Object.keys(local).length ? {...local} : remote;
    try {
      if (merged !== remote) mergeGames(merged, remote);
    } catch (error) {
      console.warn('merge user data failed ', JSON.stringify(local), JSON.stringify(remote), String(error));
      return merged;
    }
    console.log('merge result ', JSON.stringify(merged));
    return merged;
  },
};
