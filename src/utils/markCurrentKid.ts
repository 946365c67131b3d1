import type {KidEntry} from '#/data/types/account';

/** The list with the mark of the current kid on this one alone. */
export const markCurrentKid = (kids: readonly KidEntry[], subid: number | undefined) =>
  kids.map(kid => ({...kid, isSelected: kid.subid === subid}));
