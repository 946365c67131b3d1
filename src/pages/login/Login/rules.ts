import {errorCode, graphqlErrors} from '#/managers/ApolloManager/diagnostics';
import {Strings} from '#/resource/Strings';

export const CODE_LENGTH = 4;

/** A mobile number of the mainland, or any other with its country code. */
export const phoneNumberCheck = (phone: string) => /^(1\d{10}|\+\d{6,20})$/.test(phone);
export const checkContactInfoVaild = phoneNumberCheck;
/** By the new text, not by what the field held: a foreign number may be pasted whole. */
export const limitPhone = (text: string) => text.slice(0, text.startsWith('+') ? 99 : 11);
/** "138 0013 8000"; foreign numbers stay as they are. */
export const spacedPhone = (phone: string) => phone.replace(/^(\d{3})(\d{4})(\d{4})$/, '$1 $2 $3');

export const isWholeCode = (code: string) => /^\d{4}/.test(code);

/** Why a login has failed: the server's code where it has named one. */
export function reasonOf(error: unknown) {
  if (!(error instanceof Error)) return String(error);
  const [refusal] = graphqlErrors(error);
  return String((refusal && errorCode(refusal)) ?? error.message);
}

export function failureText(reason: string, isUnanswered = false) {
  if (reason === '1000') return Strings.login_error_backend;
  if (reason === '1207') return '验证码输入错误，请重试';
  return isUnanswered ? Strings.login_error_overtime : Strings.login_error_server;
}
