import {LoginType} from '#/data/DataType';
import {Strings} from '#/resource/Strings';
import {CODE_ENDED, WRONG_CODE} from '../useLoginCode';

const forms = {
  [LoginType.PHONE]: {pattern: /^1\d{10}$/, error: 'login_error_phone'},
  [LoginType.EMAIL]: {pattern: /^\w+(\.\w+)*@\w+\.\w+$/, error: 'login_error_email'},
} as const;

/** The error text for an invalid contact; "" for an unknown login type, undefined for a valid contact. */
export function contactError(contact: string, loginType: unknown) {
  const form = Object.entries(forms).find(([type]) => type === loginType)?.[1];
  if (!form) return '';
  return form.pattern.test(contact) ? undefined : Strings[form.error];
}

/** `reason`: the server's error code, if there is one. */
export function failureText(reason: string) {
  if (reason === CODE_ENDED) return Strings.login_error_code_ended;
  return reason === WRONG_CODE ? Strings.login_error_code : Strings.login_error_server;
}
