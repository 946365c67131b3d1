import {AcquiredMethod, DecorationItemState, DressType} from '../../src/data/DataType';
import type {DressItem, FurnitureResource} from '../../src/data/types/dressUp';
import type {ItemRecord} from '../../src/data/types/resources';
import {Refusal, type Context, type Handler} from '../Context';
import {balanceOf, sell} from '../ledger';
import type {Kid, Owned} from '../store';
import {read} from './packs';

/** Given to each new account. Kids without it can get it in the shop. */
const REGISTER_REWARD = 1012;

const priceList = (): DressItem[] => read('base', 'dressList.json') ?? [];

function findFurniture(id: number, {language}: Context) {
  const pieces: ItemRecord[] = read('base', `items_${language}.json`)?.furniture_new ?? [];
  return pieces
    .flatMap(({dependencies}) => dependencies.map(({data}) => data as FurnitureResource | undefined))
    .find(data => data?.furniture_id === id);
}

const stateOf = (owned: Owned | undefined) => ({
  state: owned ? DecorationItemState.Exchanged : DecorationItemState.NotExchanged,
  is_alerted: Boolean(owned?.isAlerted),
  acquired_method: owned?.isReward ? AcquiredMethod.Reward : undefined,
  acquired_timestamp: owned?.at,
});

function alert(things: Kid['dress'], ids: readonly number[]) {
  for (const id of ids) {
    const owned = things?.[id];
    if (owned) owned.isAlerted = true;
  }
}

const isList = (ids: unknown): ids is number[] => Array.isArray(ids) && ids.every(Number.isInteger);

type Ids = {id_list: number[]};

export const fields: Record<string, Handler> = {
  dressList(_, context) {
    const {kid} = context.session();
    return priceList().map(item => ({...item, ...stateOf(kid.dress?.[item.id])}));
  },

  buyDress({dress_id}: {dress_id?: number}, context) {
    const {account, kid} = context.session();
    const outfit = priceList().find(({id}) => id === dress_id);
    const isRegistered = Boolean(account.phone ?? account.email);
    const isOffered = outfit?.id === REGISTER_REWARD ? isRegistered : outfit?.type !== DressType.NOT_FOR_SALE;
    if (!outfit || !isOffered) return {state: 'not_for_sale'};
    return {state: sell(kid, 'dress', outfit.id, outfit.cost, context.store.now)};
  },

  setDressAlerted({id_list}: Ids, context) {
    alert(context.session().kid.dress, id_list);
    return {state: 'ok'};
  },

  furniturePurchaseState: (_, context) =>
    Object.entries(context.session().kid.furniture ?? {}).map(([id, owned]) => ({id: Number(id), ...stateOf(owned)})),

  furnitureInUse: (_, context) => ({id_list: context.session().kid.room ?? []}),

  /** A phone that got no reply sends the purchase again, and reads its balance from this answer. */
  buyFurniture({furniture_id = 0}: {furniture_id?: number}, context) {
    const {kid} = context.session();
    const piece = findFurniture(furniture_id, context);
    const outcome = piece?.is_show
      ? sell(kid, 'furniture', furniture_id, piece.cost, context.store.now)
      : 'not_for_sale';
    const status = Number(outcome === 'ok' || outcome === 'owned');
    return {status, message: outcome, remaining_coins: balanceOf(kid)};
  },

  useFurniture({id_list}: Ids, context) {
    context.session().kid.room = id_list;
    return {status: 1, message: 'ok'};
  },

  setFurnitureAlerted({id_list}: Ids, context) {
    alert(context.session().kid.furniture, id_list);
    return {status: 1};
  },
};

export const paths: Record<string, Handler> = {
  get_use_dress: (_, context) => ({dressed_list: context.session().kid.worn ?? []}),

  /** Not compared with the kid's outfits, because a phone can wear a reward before the log that pays it has arrived. */
  use_dress({dress_id_list}: {dress_id_list: unknown}, context) {
    const {kid} = context.session();
    if (!isList(dress_id_list)) throw new Refusal(1102);
    kid.worn = dress_id_list;
  },
};
