import type {LoginData} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {given, type LenovoLogin} from '#/managers/ApolloManager/operations/account';

function toLoginData(login: LenovoLogin | null) {
  if (!login) throw new Error('The server has named no account');
  const {user, account, ...others} = login;
  const user_info = given(login.user_info);
  const data = {...given(others), user_info, ...user_info, ...given(user), ...given(account)};
  return {data: {...data, is_registered_user: account.is_registered} as LoginData};
}

/** Logs in with a token of the device maker's account service. The result is for `loginUser`. */
export const loginByLenovoOpenId = async (token: string) =>
  toLoginData(await ApolloManager.getInstance().loginLenovo(token));

/** Binds a phone number to the account of the device's maker, which registers it. */
export const bindLenovoOpenId = async (phone: string, code: string) =>
  toLoginData(await ApolloManager.getInstance().bindLenovoToPhone(phone, code));
