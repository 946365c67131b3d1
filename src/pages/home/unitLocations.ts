import type {Dispatch} from '@reduxjs/toolkit';
import {isEqual} from 'es-toolkit';
import {platform} from '../../../common/platform';
import type {ById} from '#/data/types/ById';
import type {RootState} from '#/data/types/store';
import {numberCategoryByLevelIdSelector, selectUnitLocationByLevelId} from '#/state/actions/UtilActions';
import {utilSlice} from '#/state/reducers/utilSlice';

/** By level and unit index. */
const gathered: ById<ById<number>> = {};

/** Collects the offsets of units by their index. The store gets a level's offsets once all of them are known. */
export const reportUnitLocations =
  (levelId: number, offsets: ById<number>) => (dispatch: Dispatch, getState: () => RootState) => {
    const known = (gathered[levelId] ??= {0: 0});
    for (const [index, offset] of Object.entries(offsets)) {
      // A view without a layout reports 0.
      if (offset) known[Number(index)] = offset;
    }
    const count = numberCategoryByLevelIdSelector(getState(), levelId)?.children.length ?? 0;
    const location = Object.values(known).slice(0, count);
    if (location.length < count || isEqual(location, selectUnitLocationByLevelId(getState(), levelId))) return;
    dispatch(utilSlice.actions.updateUnitLocation({levelId, location}));
    if (platform.name === 'ios') gathered[levelId] = {0: 0};
  };
