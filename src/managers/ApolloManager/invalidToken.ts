import type {ErrorLike} from '@apollo/client';
import {STORE_DEVICES, STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import type {DevicesState, GameState, UserState} from '#/data/types/store';
import {DataDB} from '#/service/DataDB';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {initAllGameData, resetAllGameData} from '#/state/actions/GameActions';
import {initUserInfo, resetUserInfo} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';
import {leaveToLoginStart, readyNavigator} from '#/utils/NavigationUtils';
import {errorCode, graphqlErrors} from './diagnostics';
import type {ApolloManager} from './index';

/** Unknown, and too old. */
const CODES = [1201, 1202];
const MESSAGES = ['invalid token', 'expired token'];

export function isTokenRefusal(error: ErrorLike) {
  const [first] = graphqlErrors(error);
  return first !== undefined && (CODES.includes(Number(errorCode(first))) || MESSAGES.includes(first.message));
}

/** Gives the device back to its guest, who finds what they have stored. False when the guest is in already. */
function signOut(manager: ApolloManager) {
  const {is_registered_user, user_code = ''} = store.getState().user;
  if (!is_registered_user) return false;
  DataDB.logout(user_code);
  store.dispatch(resetUserInfo());
  store.dispatch(resetAllGameData());
  restore(STORE_USER, (user: UserState) => store.dispatch(initUserInfo(user)));
  restore(STORE_GAME, (game: Partial<GameState>) => store.dispatch(initAllGameData(game)));
  restore(STORE_DEVICES, (devices: Partial<DevicesState>) => store.dispatch(initDevicesInfo(devices)));
  manager.resetClient();
  return true;
}

/** The server takes the user's token no more. */
export async function handleInvalidToken(this: ApolloManager) {
  if (readyNavigator() && signOut(this)) leaveToLoginStart();
}
