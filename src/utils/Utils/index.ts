import {headSlots} from '#/common/rules/avatar';

export {union as mergeAndUnique} from 'es-toolkit';
export * from './dates';
export {formatRemoteString} from './formatRemoteString';

/** Values as query parameters of a log request. */
export function toAliyunLogJSON(record: Record<string, unknown> = {}) {
  const encode = (value: unknown) => {
    if (typeof value === 'object') return encodeURIComponent(JSON.stringify(value));
    return typeof value === 'string' ? encodeURIComponent(value) : value;
  };
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [name, encode(value)]));
}

/** Whether the text is JSON of a record or a list. */
export function canParseToJSON(text: string) {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null;
  } catch {
    return false;
  }
}

/** Removes the marks around key words: "【3{{x}}】 a" becomes "3_xa". */
export const formatShowText = (text?: string) =>
  (text ?? '')
    .replace(/[【】}]/g, '')
    .replace(/(?<=\d)\{\{/g, '_')
    .replace(/\{\{|\s/g, '');

const headPicture = (slots: number[]) => `head/${slots.join('_')}.png`;

export const getBigIconUrl = (ids?: readonly number[]) => headPicture(headSlots(ids));
/** Without the first and the last body part. */
export const getSmallIconUrl = (ids?: readonly number[]) => headPicture(headSlots(ids).slice(1, -1));

/** "138*******0" */
export const getSecurePhoneNumber = (phone: string) =>
  phone.length < 4 ? phone : phone.slice(0, 3) + '*'.repeat(phone.length - 4) + phone.slice(-1);
/** Whether the text is a mobile number in mainland China. */
export const isPhoneNumber = (text: string) => /^1[3-9]\d{9}$/.test(text);
/** 6 to 16 English letters, digits, "_" or "-". */
export const isValid = (text: string) => /^[\w-]{6,16}$/.test(text);

/** In place. */
export function shuffleArray(list: unknown[]) {
  if (!Array.isArray(list)) return;
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [list[i], list[j]] = [list[j], list[i]];
  }
}

/** "grade_sem_id" becomes "gradeSemId". */
export const toHump = (text: string) => text.replace(/_(\w)/g, (_, next: string) => next.toUpperCase());

/** URL-decodes texts; other values become JSON. */
export const toStringArray = (values: unknown[]) =>
  values.map(value => decodeURIComponent(typeof value === 'string' ? value : String(JSON.stringify(value))));
