import type {ErrorLike} from '@apollo/client';
import type {UserInfoRecord} from '#/data/types/account';
import type {Received} from '#/data/types/web';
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
  user_info: Received<Omit<UserInfoRecord, 'subid'>>;
}

export const account = {
  /** `password` as cipher text. */
  loginEmail: (email: string, password: string, is_register: boolean) =>
    result<{loginEmail: EmailLogin}>(`mutation {
      loginEmail(${inline({email, password, is_register})}) {
        user {user_code user_token}
        account {is_registered email phone is_account_existed}
        user_info {nickname headimgurl child_grade semester_id doduva_id is_finish_guide age level}
      }
    }`),

  sendResetPasswdEmail: (email: string) =>
    orErrorCode(
      result<{sendResetPasswdEmail: Status & {reset_passwd_token: string | null}}>(
        `mutation {sendResetPasswdEmail(${inline({email})}) {reset_passwd_token status}}`,
      ),
    ),

  deleteUserAccountPhone: (phone: string, validation_code: string) =>
    data<{deleteUserAccountPhone: Status}>(
      `mutation deleteUserAccountPhone($phone: String!, $validation_code: String!) {
        deleteUserAccountPhone(phone: $phone, validation_code: $validation_code) {status}
      }`,
      {phone, validation_code},
    ),

  /** Of the token that the request carries: call it before the change of user. */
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

/** For how long the server takes a password that was encrypted on this phone. */
const PASSWORD_LIFE = 2 * 3600_000;

interface LoginResult {
  data?: {loginEmail: EmailLogin | null};
  /** Empty when the server has not said why. */
  error?: {message?: string; code?: number | string};
}

export async function loginEmail(
  this: ApolloManager,
  email: string,
  password: string,
  is_register: boolean,
): Promise<LoginResult> {
  const cipher = encrypt(`${password}_${Math.floor((Date.now() + PASSWORD_LIFE) / 1000)}`);
  // Too long for the key.
  if (!cipher) return {error: {}};
  try {
    const reply = await send(this, account.loginEmail(email, cipher, is_register));
    const user = reply.data?.loginEmail?.user;
    if (!user?.user_code) return {error: {}};
    this.resetClient(user.user_token);
    return reply;
  } catch (error) {
    console.log('loginEmail err : ', maskSecrets(error));
    this.resetClient();
    const [first] = graphqlErrors(error as ErrorLike);
    return {error: first ? {message: first.message, code: errorCode(first)} : {}};
  }
}
