import type {RankEntry} from '#/data/types/challenges';

/** Returns the entry with its like added or removed. */
export const withLikeToggled = <Entry extends RankEntry>(entry: Entry): Entry => ({
  ...entry,
  is_liked: !entry.is_liked,
  like_count: entry.is_liked ? Math.max(entry.like_count - 1, 0) : entry.like_count + 1,
});

/** Toggles the like of the player's first entry in a list. */
export function toggleLikeIn<Entry extends RankEntry>(list: readonly Entry[], userCode: string): Entry[] {
  const liked = list.find(({user_code}) => user_code === userCode);
  return list.map(entry => (entry === liked ? withLikeToggled(entry) : entry));
}
