import type {KidEntry} from '#/data/types/account';

/** Marks only this kid as the current one. */
export const markCurrentKid = (kids: readonly KidEntry[], subid: number | undefined) =>
  kids.map(kid => ({...kid, isSelected: kid.subid === subid}));
