import {normalize} from '#/common/rules/contact';
import {errorCode, graphqlErrors} from '#/managers/ApolloManager/diagnostics';
import {Strings} from '#/resource/Strings';
import {CODE_ENDED, WRONG_CODE} from '../useLoginCode';

export const CODE_LENGTH = 4;

export {isPhone as phoneNumberCheck, isPhone as checkContactInfoVaild} from '#/common/rules/contact';

/** The number in the field after it has changed to `text`. Pasted and suggested numbers have spaces or a prefix. */
export function limitPhone(text: string) {
  const phone = normalize.phone(text);
  return phone.slice(0, phone.startsWith('+') ? 99 : 11);
}
/** "138 0013 8000"; foreign numbers stay as they are. */
export const spacedPhone = (phone: string) => phone.replace(/^(\d{3})(\d{4})(\d{4})$/, '$1 $2 $3');

export const isWholeCode = (code: string) => /^\d{4}/.test(code);

/** Seconds until a new code can be requested. The label shows no number in the first and the last one. */
export const RESEND_WAIT = 61;
export const resendLabel = (secondsLeft: number) =>
  secondsLeft > 1 && secondsLeft < RESEND_WAIT ? `重新发送（${secondsLeft - 1}）` : '重新发送';

/** The reason for a failed login: the server's error code, if there is one. */
export function reasonOf(error: unknown) {
  if (!(error instanceof Error)) return String(error);
  const [refusal] = graphqlErrors(error);
  return String((refusal && errorCode(refusal)) ?? error.message);
}

export function failureText(reason: string, isUnanswered = false) {
  if (reason === CODE_ENDED) return Strings.login_error_code_ended;
  if (reason === '1000') return Strings.login_error_backend;
  if (reason === WRONG_CODE) return '验证码输入错误，请重试';
  return isUnanswered ? Strings.login_error_overtime : Strings.login_error_server;
}
