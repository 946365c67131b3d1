import {attemptAsync} from 'es-toolkit';
import type {ErrorLike} from '@apollo/client';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {isTokenRefusal} from './diagnostics';
import {ApolloManager} from './index';
import {account} from './operations/account';
import {send} from './operations/request';

async function revoke(token: string) {
  const request = {...account.deleteToken(), recover: undefined};
  const [error] = await attemptAsync<unknown, ErrorLike>(() => send(ApolloManager.getInstance(), request, token));
  if (error && !isTokenRefusal(error)) return;
  LocalStorageHelper.unusedTokens = LocalStorageHelper.unusedTokens.filter(one => one !== token);
}

/**
 * Revokes the tokens of users who have signed out. Those that the server has not revoked stay for the next call, which
 * does not wait for this one: its requests can be lost when the network changes.
 */
export const revokeTokens = () => Promise.all(LocalStorageHelper.unusedTokens.map(revoke));
