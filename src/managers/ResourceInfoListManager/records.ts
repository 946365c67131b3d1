import {isPlainObject} from 'es-toolkit';
import type {ItemRecord} from '#/data/types/resources';

const isItem = (item: unknown): item is ItemRecord =>
  isPlainObject(item) &&
  Number.isInteger(item.resource_id) &&
  Number.isFinite(item.version) &&
  Array.isArray(item.dependencies) &&
  item.dependencies.every(isPlainObject);

/** The well-formed records of a list from storage, a file or the server. Undefined if it is no list. */
export const itemsOf = (list: unknown) => (Array.isArray(list) ? list.filter(isItem) : undefined);

/** Whether the list lacks the item or has an older version of it. */
export const isNewer = (item: ItemRecord, list: readonly ItemRecord[]) =>
  !list.some(({resource_id, version}) => resource_id === item.resource_id && version >= item.version);

/** Appends the item, or puts it in the place of its older version. Returns whether the list changed. */
export function mergeItem(list: ItemRecord[], item: ItemRecord) {
  if (!isNewer(item, list)) return false;
  const place = list.findIndex(({resource_id}) => resource_id === item.resource_id);
  list[place < 0 ? list.length : place] = item;
  return true;
}
