import {observable} from '#/common/observable';
import {INIT_TAB_INDEX} from './Provider/constants';

/** Outlives the wardrobe. `tabIndex`: the tab that each page shows. */
export const DressStore$ = {tabIndex: observable(INIT_TAB_INDEX)};

export function resetDressStore() {
  DressStore$.tabIndex.set(INIT_TAB_INDEX);
}
