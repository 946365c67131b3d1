import type {UserInfoChange} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {Log} from './LogUtils';

/** The phone takes the change over at once, so nobody waits for the server. */
export function changeUserInfo(change: UserInfoChange) {
  ApolloManager.getInstance()
    .setUserInfo(change)
    .catch((error: unknown) => Log.w(`Not sent (${Object.keys(change).join(', ')}) : `, error));
}
