import {memoize} from 'es-toolkit';
import type {ItemRecord, PackRecord} from '../../src/data/types/resources';
import type {Handler} from '../Context';
import {published, read} from './packs';

type Asked = {resource_key?: string; resource_id_list?: string};

export const fields: Record<string, Handler> = {
  /** The items of one kind, or, for the downloader, the packs with the given comma-separated ids. */
  resourceInfoList({resource_key = '', resource_id_list}: Asked, context) {
    if (typeof resource_id_list !== 'string') {
      const lists: Record<string, ItemRecord[]> = read('base', `items_${context.language}.json`) ?? {};
      return Object.hasOwn(lists, resource_key) ? lists[resource_key] : null;
    }
    const packsOf = memoize((folder: string) => read(folder, `packs_${context.language}.json`));
    const ids = resource_id_list.split(',').filter(Boolean).map(Number);
    return ids.flatMap(id => published<PackRecord>(id, context, folder => packsOf(folder)?.[id]) ?? []);
  },
};
