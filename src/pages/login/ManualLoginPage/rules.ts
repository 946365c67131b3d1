import {LoginType} from '#/data/DataType';
import {Strings} from '#/resource/Strings';

const forms = {
  [LoginType.PHONE]: {pattern: /^1\d{10}$/, error: 'login_error_phone'},
  [LoginType.EMAIL]: {pattern: /^\w+(\.\w+)*@\w+\.\w+$/, error: 'login_error_email'},
} as const;

/** What is wrong with the contact: a text, or "" where there is nothing to say. Undefined for a valid one. */
export function contactError(contact: string, loginType: unknown) {
  const form = Object.entries(forms).find(([type]) => type === loginType)?.[1];
  if (!form) return '';
  return form.pattern.test(contact) ? undefined : Strings[form.error];
}

/** `reason` is the server's code where it has named one. */
export const failureText = (reason: string) =>
  reason === '1207' ? Strings.login_error_code : Strings.login_error_server;
