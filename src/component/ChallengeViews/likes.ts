import type {RankEntry} from '#/data/types/challenges';

/** The entry after its like was given, or taken back. */
export const withLikeToggled = <Entry extends RankEntry>(entry: Entry): Entry => ({
  ...entry,
  is_liked: !entry.is_liked,
  like_count: entry.is_liked ? Math.max(entry.like_count - 1, 0) : entry.like_count + 1,
});

/** For a page with a board: the first entry of that player changes. */
export function toggleLikeIn<Entry extends RankEntry>(list: readonly Entry[], userCode: string): Entry[] {
  const liked = list.find(({user_code}) => user_code === userCode);
  return list.map(entry => (entry === liked ? withLikeToggled(entry) : entry));
}
