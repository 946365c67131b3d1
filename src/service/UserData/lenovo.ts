import type {LoginData} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {given, type LenovoLogin} from '#/managers/ApolloManager/operations/account';

function toLoginData(login: LenovoLogin | null) {
  if (!login) throw new Error('The server has named no account');
  const {user, account} = login;
  const user_info = given(login.user_info);
  const data = {...given(login), user_info, ...user_info, ...given(user), ...given(account)};
  return {data: {...data, is_registered_user: account.is_registered} as LoginData};
}

/** With a token of the device maker's account service. What it gives is for `loginUser`. */
export const loginByLenovoOpenId = async (token: string) =>
  toLoginData(await ApolloManager.getInstance().loginLenovo(token));

/** Gives the account of the device's maker a phone number, which registers it. */
export const bindLenovoOpenId = async (phone: string, code: string) =>
  toLoginData(await ApolloManager.getInstance().bindLenovoToPhone(phone, code));
