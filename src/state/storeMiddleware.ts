import {AppState} from 'react-native';
import type {Middleware, UnknownAction} from '@reduxjs/toolkit';
import {shallowEqual} from 'react-redux';
import {STORE_DEVICES, STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import {DevicesActionType, GameActionType, MergeActionType, UserActionType} from '#/data/actionTypes';
import type {RootState} from '#/data/types/store';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** These actions load what is already stored. */
const restoring = new Set<unknown>([
  DevicesActionType.INIT_DEVICES_INFO,
  UserActionType.INIT_USER_INFO,
  GameActionType.INIT_ALL_GAME_DATA,
]);

type Lasting = 'user' | 'devices' | 'game' | 'miniCourse';

/** The persisted slices, and how each is written. */
const write: {[Name in Lasting]: (slice: RootState[Name], userKey: string) => void} = {
  user: ({overlayData: _, ...user}, userKey) => DataDB.setItem(userKey + STORE_USER, JSON.stringify(user)),
  devices: (devices, userKey) => DataDB.setItem(userKey + STORE_DEVICES, JSON.stringify(devices)),
  game: (game, userKey) => DataDB.setItem(userKey + STORE_GAME, JSON.stringify(game)),
  miniCourse: miniCourse => {
    LocalStorageHelper.miniCourseState = miniCourse;
  },
};
const lasting = Object.keys(write) as Lasting[];

/** The course trees are too large to be written for an update that only notifies subscribers. */
const isSame = (name: Lasting, slice: unknown, stored: unknown) =>
  slice === stored || (name === 'miniCourse' && shallowEqual(slice, stored));

/** The tree in an update may be the stored object, changed in place, so no comparison would find the change. */
const carriesTree = ({type, payload}: UnknownAction) =>
  type === MergeActionType.miniCourse && Object.keys(payload ?? {}).length > 0;

/** Stores what has changed, once per display frame however many actions there were. */
export const storeMiddleware: Middleware<object, RootState> = ({getState}) => {
  /** The slices as last stored. The initial ones count as stored: a start without stored slices creates the same. */
  let stored: Partial<RootState> = getState();
  /** The key of the user whose state it is. "" until the start has set one; nothing is stored before. */
  let userKey = '';
  let pending = false;

  function keep<Name extends Lasting>(name: Name, slice: RootState[Name]) {
    if (isSame(name, slice, stored[name])) return;
    write[name](slice, userKey);
    stored = {...stored, [name]: slice};
  }

  function writeBack() {
    pending = false;
    if (!userKey) return;
    const state = getState();
    for (const name of lasting) keep(name, state[name]);
  }

  /** A change of user sets the new key first: until the next action, the state is still the previous user's. */
  function followUser() {
    const key = DataDB.getCurrentUserKey();
    if (key === userKey) return;
    if (pending) writeBack();
    // The previous user's slices are not stored under the new key.
    if (userKey) stored = {miniCourse: stored.miniCourse};
    userKey = key;
  }

  AppState.addEventListener('change', state => {
    if (pending && state !== 'active') writeBack();
  });

  function hasNews() {
    const state = getState();
    return lasting.some(name => !isSame(name, state[name], stored[name]));
  }

  return next => action => {
    followUser();
    const result = next(action);
    if (carriesTree(action as UnknownAction)) stored = {...stored, miniCourse: undefined};
    if (pending || restoring.has((action as {type: string}).type) || !hasNews()) return result;
    pending = true;
    // The background has no display frames.
    if (AppState.currentState === 'background') queueMicrotask(writeBack);
    else requestAnimationFrame(writeBack);
    return result;
  };
};
