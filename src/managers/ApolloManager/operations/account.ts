import type {ErrorLike} from '@apollo/client';
import {omitBy} from 'es-toolkit';
import {normalize} from '#/common/rules/contact';
import type {LoginData, UserInfoRecord} from '#/data/types/account';
import type {Received} from '#/data/types/web';
import {EnvManager} from '#/managers/env/EnvManager';
import {above} from '#/service/above';
import {encrypt} from '#/utils/Encrypt';
import {maskSecrets} from '#/utils/maskSecrets';
import {errorCode, graphqlErrors} from '../diagnostics';
import type {ApolloManager} from '../index';
import {data, field, inline, orErrorCode, result, send} from './request';

interface Status {
  status: boolean;
}

interface EmailLogin {
  user: {user_code: string; user_token: string} | null;
  account: {is_registered: boolean; email: string; phone: string; is_account_existed: boolean};
  user_info: Received<UserInfoRecord>;
}

export interface LenovoLogin {
  user: {user_code: string; user_token: string; create_timestamp: number};
  account: EmailLogin['account'] & {lenovo_openid: string | null};
  user_info: Received<UserInfoRecord>;
  is_first_login?: boolean;
}
const lenovoLogin = `
  user {user_code user_token create_timestamp}
  user_info {nickname headimgurl doduva_id semester_id age child_grade level subid}
  account {is_registered email phone lenovo_openid is_account_existed}`;

export const account = {
  /** `password` as cipher text. */
  loginEmail: (email: string, password: string, is_register: boolean) =>
    result<{loginEmail: EmailLogin}>(`mutation {
      loginEmail(${inline({email: normalize.email(email), password, is_register})}) {
        user {user_code user_token}
        account {is_registered email phone is_account_existed}
        user_info {nickname headimgurl child_grade semester_id doduva_id is_finish_guide age level subid}
      }
    }`),

  loginLenovo: (token: string) =>
    field<LenovoLogin>(`mutation {loginLenovo(${inline({token})}) {${lenovoLogin} is_first_login}}`),

  bindLenovoToPhone: (phone: string, code: string) =>
    field<LenovoLogin>(`mutation {bindLenovoToPhone(${inline({phone, code})}) {${lenovoLogin}}}`),

  sendResetPasswdEmail: (email: string) =>
    orErrorCode(
      result<{sendResetPasswdEmail: Status & {reset_passwd_token: string | null}}>(
        `mutation {sendResetPasswdEmail(${inline({email: normalize.email(email)})}) {reset_passwd_token status}}`,
      ),
    ),

  deleteUserAccountPhone: (phone: string, validation_code: string) =>
    data<{deleteUserAccountPhone: Status}>(
      `mutation deleteUserAccountPhone($phone: String!, $validation_code: String!) {
        deleteUserAccountPhone(phone: $phone, validation_code: $validation_code) {status}
      }`,
      {phone, validation_code},
    ),

  /** Revokes the token that the request carries. */
  deleteToken: () => orErrorCode(result<{deleteToken: Status}>('mutation deleteToken {deleteToken {status}}')),

  setUserJpushId: (id: string) =>
    data<{setUserJpushId: Status}>(
      'mutation SetUserJpushId($id: String) {setUserJpushId(jpush_registration_id: $id) {status}}',
      {id},
    ),

  /** The campaign through which the app was installed. */
  trackAdData: (utm_campaign: string) =>
    field<Status>('mutation trackAdData($utm_campaign: String) {trackAdData(utm_campaign: $utm_campaign) {status}}', {
      utm_campaign,
    }),
};

/** How long the server accepts a password after it was encrypted, in ms. */
const PASSWORD_LIFE = 2 * 3600_000;

interface LoginResult {
  data?: {loginEmail: EmailLogin | null};
  /** Empty when the server has not said why. */
  error?: {message?: string; code?: number | string};
}

/** Drops null fields and Apollo's `__typename`. */
export const given = (record: object) => omitBy(record, (value, name) => value === null || name === '__typename');

/** Converts the reply into the form of all other logins. */
export function emailLoginData(login: EmailLogin): LoginData {
  const {user_token, user_code} = login.user!;
  const {is_registered: is_registered_user, is_account_existed, email, phone} = login.account;
  const user_info = given(login.user_info) as UserInfoRecord;
  const contact = {is_registered_user, is_account_existed, email, phone};
  return {user_token, user_code, subid: user_info.subid, ...contact, user_info};
}

export async function loginEmail(
  this: ApolloManager,
  email: string,
  password: string,
  is_register: boolean,
): Promise<LoginResult> {
  const end = EnvManager.getInstance().getAppTime() + PASSWORD_LIFE;
  const cipher = encrypt(`${password}_${Math.floor(end / 1000)}`);
  // Too long for the key.
  if (!cipher) return {error: {}};
  try {
    const reply = await send(this, account.loginEmail(email, cipher, is_register));
    const login = reply.data?.loginEmail;
    if (!login?.user?.user_code) return {error: {}};
    await above.logIn(emailLoginData(login), is_register);
    return reply;
  } catch (error) {
    console.log('loginEmail err : ', maskSecrets(error));
    const [first] = graphqlErrors(error as ErrorLike);
    return {error: first ? {message: first.message, code: errorCode(first)} : {}};
  }
}
