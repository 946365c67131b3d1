import {groupBy, sortBy, uniq} from 'es-toolkit';
import {DRESS_UP, FURNITURE} from '#/common/Constants';
import {AcquiredMethod, DecorationItemState} from '#/data/DataType';
import type {DressItem, FurnitureItem} from '#/data/types/dressUp';
import {FURNITURE_TAB_ORDER} from '../Provider/constants';

export const furnitureTabKey = (type: number) => `${10 + type}${FURNITURE.suffix}`;
export const outfitTabKey = (part: number) => `${part}${DRESS_UP.suffix}`;

/** The properties that decide an item's position and look. */
type Facts = Pick<DressItem, 'cost' | 'is_alerted' | 'acquired_method' | 'acquired_timestamp'> & {
  /** Undefined until the server has sent what the kid owns. */
  state?: DecorationItemState;
};

export const isOwned = ({state = DecorationItemState.NotExchanged}: Facts) =>
  state !== DecorationItemState.NotExchanged;
const isReward = ({acquired_method}: Facts) => acquired_method === AcquiredMethod.Reward;

/** Marked by a red dot: a reward that waits to be used. `isListed`: among the unread ids. */
export const isUnread = (facts: Facts, isListed: boolean) =>
  isListed && isReward(facts) && facts.state === DecorationItemState.Exchanged;

/** How the items of a page are read. */
export interface Kind<Item> {
  /** The record that holds the state. */
  factsOf(item: Item): Facts;
  tabKeyOf(item: Item): string;
  /** Order of the tabs; unknown ones come first. */
  rankOf(tabKey: string): number;
}
export const furnitureKind: Kind<FurnitureItem> = {
  factsOf: ({data}) => data,
  tabKeyOf: ({data}) => furnitureTabKey(data.type),
  rankOf: key => FURNITURE_TAB_ORDER.indexOf(key),
};
export const outfitKind: Kind<DressItem> = {
  factsOf: item => item,
  tabKeyOf: ({part}) => outfitTabKey(part),
  rankOf: Number,
};

/** The items of a page by tab key, and these keys in the order of the tabs. */
export interface Tabs<Item> {
  data: Record<string, Item[]>;
  keys: string[];
}

const latestFirst = ({acquired_timestamp}: Facts) => -(Number(acquired_timestamp) || 0);

/** The ids of the rewards that the server does not list as seen. */
export const unseenIn = <Item extends {id: number}>(items: Item[], {factsOf}: Kind<Item>) =>
  items.filter(item => isReward(factsOf(item)) && !factsOf(item).is_alerted).map(({id}) => id);

export const itemsOf = <Item>({data}: Tabs<Item>) => Object.values(data).flat();

/** In each tab unread rewards come first, then what the kid owns, the latest first, then the rest, the cheapest first. */
export function sortIntoTabs<Item extends {id: number}>(
  items: Item[],
  unreadIds: readonly number[],
  {factsOf, tabKeyOf, rankOf}: Kind<Item>,
): Tabs<Item> {
  const unread = new Set(unreadIds);
  const sorted = sortBy(items, [
    item => (isReward(factsOf(item)) && unread.has(item.id) ? latestFirst(factsOf(item)) : 1),
    item => (isOwned(factsOf(item)) ? latestFirst(factsOf(item)) : factsOf(item).cost),
  ]);
  return {data: groupBy(sorted, tabKeyOf), keys: uniq(items.map(tabKeyOf)).sort((a, b) => rankOf(a) - rankOf(b))};
}

/** By tab the place of the first item in use, or −1. */
export const findSelected = <Item extends {id: number}>({data, keys}: Tabs<Item>, idsInUse: readonly number[]) =>
  keys.map(key => data[key]!.findIndex(({id}) => idsInUse.includes(id)));

/** Sets the check marks. An item in use counts as owned, because it may have been bought on another device. */
export function markInUse<Item extends {id: number}>(
  items: Item[],
  idsInUse: readonly number[],
  {factsOf}: Kind<Item>,
) {
  for (const item of items) {
    const facts = factsOf(item);
    if (idsInUse.includes(item.id)) facts.state = DecorationItemState.Dressed;
    else if (facts.state === DecorationItemState.Dressed) facts.state = DecorationItemState.Exchanged;
  }
}

/** Number of owned items by furniture type or part. */
export const countOwned = <Item>({data}: Tabs<Item>, {factsOf}: Kind<Item>, toName: (tabKey: string) => number) =>
  Object.fromEntries(
    Object.entries(data).map(([key, items]) => [toName(key), items.filter(item => isOwned(factsOf(item))).length]),
  );
