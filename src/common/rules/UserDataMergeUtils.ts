import type {ChapterRecord, GameData, GameRecord, LevelRecord} from '#/data/types/game';

/** Any number is more than a missing one. */
const isMore = (one?: number, other?: number) => (one ?? -Infinity) > (other ?? -Infinity);

/** The better one of two results. It has the most stars of both: none that was earned is taken away. */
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

/** Adds to the `local` record what only the `remote` one has, or has better. */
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
  /** The best of both. A game that both have stays the local record, which is changed. */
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
