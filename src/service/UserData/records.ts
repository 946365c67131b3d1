import {omit} from 'es-toolkit';
import {STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import type {GameState, UserState} from '#/data/types/store';
import {upgradeCurrentLevelIdV6ToV7} from '#/service/levels';
import {changeGameChapterLastPlay, resetAllGameData, updateGameInfo} from '#/state/actions/GameActions';
import {initUserInfo, resetUserInfo, updateUser} from '#/state/actions/UserActions';
import {restore} from '#/state/restore';
import {callSafely} from '#/utils/callSafely';
import type {UserData} from './index';
import {splitUserData} from './splitUserData';

/** Restores the user's stored record and migrates what older versions have stored. */
export function enterUserRecord({store}: typeof UserData) {
  const stored = restore(STORE_USER, (user: UserState) => {
    // Whether the app runs for the first time belongs to the device.
    store.dispatch(initUserInfo(omit(user, ['first_open_app', 'user'])));
    callSafely(splitUserData, user);
    return user;
  });
  const {miniCourse, grade_sem_id} = store.getState().user;
  const currentLevelId = upgradeCurrentLevelIdV6ToV7(miniCourse!.currentLevelId);
  if (currentLevelId !== miniCourse!.currentLevelId) {
    store.dispatch(updateUser({miniCourse: {...miniCourse, currentLevelId}}));
  }
  // This grade once had a second semester.
  if (grade_sem_id === '51_1') store.dispatch(updateUser({grade_sem_id: '51_0'}));
  return stored;
}

/**
 * Replaces the former user's state by the new user's stored state. The catalogue of games and the settings for web
 * games stay: they are the device's.
 */
export function enterRecords(session: typeof UserData) {
  const {store} = session;
  store.dispatch(resetUserInfo());
  enterUserRecord(session);

  store.dispatch(resetAllGameData());
  store.dispatch(changeGameChapterLastPlay({}));
  restore(STORE_GAME, ({gameData = {}, gameChapterLastPlay = {}}: Partial<GameState>) => {
    store.dispatch(updateGameInfo(gameData));
    store.dispatch(changeGameChapterLastPlay(gameChapterLastPlay));
  });
}
