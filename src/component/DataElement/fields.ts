import {isPlainObject, mapValues} from 'es-toolkit';

/** A record of a layout. Its members are checked where they are read. */
export type Fields = Record<string, unknown>;

export const isFields = (value: unknown): value is Fields => isPlainObject(value);
export const isText = (value: unknown) => typeof value === 'string' || typeof value === 'number';

/** These functions return an empty value for input of any other type. */
export const fieldsOf = (value: unknown): Fields => (isFields(value) ? value : {});
export const recordsOf = (value: unknown): Fields[] => (Array.isArray(value) ? value.filter(isFields) : []);
export const textOf = (value: unknown) => (isText(value) ? String(value) : '');
export const numberOf = (value: unknown) => (isText(value) && Number.isFinite(Number(value)) ? Number(value) : 0);

/** The well-formed entries of a `calcObjList`. */
export const templatesOf = (calcObjList: unknown) =>
  recordsOf(calcObjList).flatMap(({key, value}) =>
    typeof key === 'string' && typeof value === 'string' ? [{key, template: value}] : [],
  );

/** A deep copy in which every number under a key of `factors` is multiplied by that key's factor. */
export function scaleDeep(value: unknown, factors: ReadonlyMap<string, number>): unknown {
  if (Array.isArray(value)) return value.map(each => scaleDeep(each, factors));
  if (!isFields(value)) return value;
  return mapValues(value, (member, key) =>
    typeof member === 'number' ? member * (factors.get(key) ?? 1) : scaleDeep(member, factors),
  );
}
