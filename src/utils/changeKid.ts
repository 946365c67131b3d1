import type {KidEntry} from '#/data/types/account';

/** The list of kids after a change to this one's name or grade. */
export const changeKid = (kids: readonly KidEntry[], id: number | undefined, change: Partial<KidEntry['user_info']>) =>
  kids.map(kid => (kid.subid === id ? {...kid, user_info: {...kid.user_info, ...change}} : kid));
