import {GRADE_MAP} from '#/common/Constants';
import {store} from '#/state/DataStore';

export const findKid = (id?: number) => store.getState().user.kids?.find(({subid}) => subid === id);

/** Place of the kid's grade in `GRADE_MAP`; the first one for a new kid and an unknown grade. */
export const gradeIndexOf = (id?: number) => Math.max(0, GRADE_MAP.indexOf(findKid(id)?.user_info.child_grade ?? 0));
