import {createAsyncThunk} from '@reduxjs/toolkit';
import {mapValues} from 'es-toolkit';
import {useDispatch, useSelector} from 'react-redux';
import type {RootState} from '#/data/types/store';
import type {store} from './DataStore';
import {getStateItem, type StatePath, type ValueAt} from './statePaths';

export {RootStateProxy} from './statePaths';

type AppDispatch = typeof store.dispatch;

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
export const createAppAsyncThunk = createAsyncThunk.withTypes<{state: RootState; dispatch: AppDispatch}>();

const refEquality = (one: unknown, other: unknown) => one === other;

type Paths = Record<string, StatePath<unknown>>;
type Selected = Record<string, unknown>;

const isPath = (paths: StatePath<unknown> | Paths): paths is StatePath<unknown> =>
  typeof paths._getPaths_ === 'function';
const isStateMap = (value: unknown): value is Selected => (value as Selected | undefined)?.__isStateMap__ === true;

/**
 * Subscribes to the value at a path, or at several: `useAppStateSelector({coins: RootStateProxy.user.curCoins})`. The
 * component re-renders only when one of these values changes, although the selector builds a new record each time.
 */
export function useAppStateSelector<Path extends StatePath<unknown>>(
  path: Path,
  isSame?: typeof refEquality,
): ValueAt<Path>;
export function useAppStateSelector<Named extends Paths>(
  paths: Named,
  isSame?: typeof refEquality,
): {[Name in keyof Named]: ValueAt<Named[Name]>};
export function useAppStateSelector(paths: StatePath<unknown> | Paths, isSame = refEquality) {
  if (!paths) throw new Error('useAppStateSelector 参数不能为空');
  return useAppSelector(
    state =>
      isPath(paths)
        ? getStateItem(state, paths)
        : {__isStateMap__: true, ...mapValues(paths, path => getStateItem(state, path))},
    (before, now) =>
      isStateMap(before) && isStateMap(now)
        ? Object.keys({...before, ...now}).every(name => isSame(before[name], now[name]))
        : isSame(before, now),
  );
}
