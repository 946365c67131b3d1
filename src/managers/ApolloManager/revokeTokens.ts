import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {ApolloManager} from './index';
import {account} from './operations/account';
import {send} from './operations/request';

let isRunning = false;

/** Revokes the tokens of users who have signed out. Tokens that do not reach the server stay for the next call. */
export async function revokeTokens() {
  if (isRunning) return;
  isRunning = true;
  for (let [token] = LocalStorageHelper.unusedTokens; token; [token] = LocalStorageHelper.unusedTokens) {
    const {error} = await send(ApolloManager.getInstance(), account.deleteToken(), token);
    // If the server refuses the request, the token is no longer valid.
    if (error && !error.message.length) break;
    LocalStorageHelper.unusedTokens = LocalStorageHelper.unusedTokens.filter(one => one !== token);
  }
  isRunning = false;
}
