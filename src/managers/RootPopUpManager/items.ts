// The queue's rules, without its state.
import {attempt, isPlainObject, omit} from 'es-toolkit';
import type {PopupQueueItem, PopupRecord} from '#/data/types/popup';

const ROUTE_LIST = 'pages-';
/** Views call these members of their data. JSON cannot contain functions, so they are removed from a record. */
const CALLED = ['callback', 'retry', 'goBack', 'cb', 'onShow'];

/** The item for a record of the server or of a link. */
export function itemOfRecord(record: PopupRecord, screen?: PopupQueueItem['screen']): PopupQueueItem {
  const subtype = record.extra?.popup_subtype;
  return {
    popup_id: String(record.id),
    priority: Number(record.popup_priority) || 0,
    type: record.popup_type,
    subtype: typeof subtype === 'string' ? subtype : undefined,
    screen,
    data: {...omit<Record<string, unknown>, string>({...record}, CALLED), imageSource: record.image},
  };
}

/** The notice of a forced update, or its download. */
export function isForcedUpdate(item?: Pick<PopupQueueItem, 'type' | 'data'>) {
  if (item?.type === 'UpdateProgress') return 'isForceUpdate' in item.data && Boolean(item.data.isForceUpdate);
  return item?.type === 'force_update';
}

export const waitsForRoute = ({subtype}: PopupQueueItem) => Boolean(subtype?.startsWith(ROUTE_LIST));

/** The routes that such an item waits for; undefined when its list is unreadable. */
export function awaitedRoutes({subtype = ''}: PopupQueueItem): unknown[] | undefined {
  const [, routes] = attempt((): unknown => JSON.parse(subtype.slice(ROUTE_LIST.length)));
  return Array.isArray(routes) ? routes : undefined;
}

/** The paths and addresses of all pictures in a popup's data, at any depth. */
export function picturesOf(data: unknown): string[] {
  if (!isPlainObject(data) && !Array.isArray(data)) return [];
  return Object.entries(data).flatMap(([key, value]) => {
    if (typeof value !== 'string') return picturesOf(value);
    const isPicture = value.endsWith('.png') || value.includes('/images') || key === 'images' || key === 'imageSource';
    return isPicture && value ? [value] : [];
  });
}
