import {pick} from 'es-toolkit';
import {gifts} from '../../content/data/gifts';
import {normalize} from '../../src/common/rules/contact';
import {type Context, type Handler, Refusal} from '../Context';
import {balanceOf, pay} from '../ledger';

/** `at` and `shipped_at` in ms. */
export type GiftOrder = {
  order_id: string;
  gift_id: string;
  name: string;
  phone: string;
  address: string;
  at: number;
  shipped_at?: number;
};

const NOT_ENOUGH_COINS = 1701;
const MISSING = 1102;
const UNKNOWN = 1401;

type Sent = Partial<Pick<GiftOrder, 'order_id' | 'gift_id' | 'name' | 'phone' | 'address'>>;

/** The shop's page asks with the token that its address carries. */
const shopOf = (context: Context) => {
  const {kid} = context.session();
  const orders = (kid.orders ?? []).map(order => pick(order, ['order_id', 'gift_id', 'at', 'shipped_at']));
  return {coins: balanceOf(kid), gifts, orders: orders.toReversed()};
};

function readOrder({order_id, gift_id, ...to}: Sent) {
  const texts = [order_id, gift_id, to.name, to.phone, to.address];
  if (!texts.every(text => typeof text === 'string' && text.trim() && text.length <= 200)) throw new Refusal(MISSING);
  const phone = normalize.phone(to.phone!);
  if (!/^1\d{10}$/.test(phone)) throw new Refusal(MISSING, '请填写11位手机号');
  return {order_id, gift_id, ...pick(to, ['name', 'address']), phone} as Required<Sent>;
}

/** Returns whether new orders are on their way. They count as shipped from then on. */
export function shipOrders(context: Context) {
  const {kid} = context.session();
  const waiting = (kid.orders ?? []).filter(({shipped_at}) => !shipped_at);
  if (!waiting.length) return false;
  kid.orders = kid.orders!.map(order => ({shipped_at: context.store.now, ...order}));
  return true;
}

export const paths: Record<string, Handler> = {
  get_exchange_activity_info(_, context) {
    const isOpen = context.language === 'zh';
    return {is_show: isOpen, is_show_history: isOpen, ...context.session().kid.gift_shop};
  },

  gift_goods: (_, context) => shopOf(context),

  /** Without a reply, a page sends an order again. The same `order_id` is paid once, and the last address counts. */
  redeem_gift(sent: Sent, context) {
    const order = readOrder(sent);
    const {kid} = context.session();
    const gift = gifts.find(({id}) => id === order.gift_id);
    if (!gift) throw new Refusal(UNKNOWN);
    const known = kid.orders?.find(({order_id}) => order_id === order.order_id);
    if (!known) {
      if (balanceOf(kid) < gift.coins) throw new Refusal(NOT_ENOUGH_COINS);
      const at = context.store.now;
      pay(kid, ['gift', order.order_id], -gift.coins, at);
      kid.orders = [...(kid.orders ?? []), {...order, at}];
    } else if (!known.shipped_at) {
      Object.assign(known, pick(order, ['name', 'phone', 'address']));
    }
    return shopOf(context);
  },
};
