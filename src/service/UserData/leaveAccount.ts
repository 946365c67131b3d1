import {omit} from 'es-toolkit';
import {STORE_USER} from '#/common/StorageKeys';
import type {UserState} from '#/data/types/store';
import {revokeTokens} from '#/managers/ApolloManager/revokeTokens';
import {DataDB} from '#/service/DataDB';
import {restore} from '#/state/restore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** The list of kids goes too, because it has their tokens. The next login loads it again. */
function dropTokens(userKey: string) {
  restore(
    STORE_USER,
    (user: UserState) =>
      DataDB.setItem(userKey + STORE_USER, JSON.stringify(omit(user, ['user_token', 'kids', 'user']))),
    userKey,
  );
}

/** Deletes all tokens of an account from the phone. Call it when another user has become the current one. */
export function leaveAccount({user_token, user_code = ''}: UserState) {
  if (user_token) LocalStorageHelper.unusedTokens = [...LocalStorageHelper.unusedTokens, user_token];
  DataDB.keysOf(user_code).forEach(dropTokens);
  void revokeTokens();
}
