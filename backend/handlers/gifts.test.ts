/** @jest-environment node */
import {Refusal, type Context} from '../Context';
import type {Kid} from '../store';
import {balanceOf, pay} from '../ledger';
import {paths, shipOrders} from './gifts';

const order = {order_id: 'a', gift_id: 'stickers', name: '王小明', phone: '13800000000', address: '北京'};

test('an order is paid once, needs enough coins, and is shipped once', () => {
  const kid = {} as Kid;
  const context = {session: () => ({kid}), store: {now: 5}, language: 'zh'} as unknown as Context;
  const redeem = (sent: object) => paths.redeem_gift!(sent as never, context) as {coins: number; orders: object[]};

  expect(shipOrders(context)).toBe(false);
  for (const fault of [{name: ' '}, {phone: '123'}, {address: 5}, {order_id: undefined}, {gift_id: 'castle'}]) {
    expect(() => redeem({...order, ...fault})).toThrow(Refusal);
  }
  expect([redeem({...order, phone: '+86 138 0000 0000'}).coins, redeem({...order, address: '上海'}).coins]).toEqual([
    80, 80,
  ]);
  expect(kid.orders).toMatchObject([{address: '上海', phone: '13800000000'}]);
  expect(() => redeem({...order, order_id: 'b'})).toThrow('金币不足');
  pay(kid, ['earned'], 40, 6);
  expect(redeem({...order, order_id: 'b'})).toMatchObject({coins: 0, orders: [{order_id: 'b'}, {order_id: 'a'}]});
  expect(balanceOf(kid)).toBe(0);
  expect([shipOrders(context), shipOrders(context)]).toEqual([true, false]);
  redeem({...order, address: '广州'});
  expect(kid.orders).toMatchObject([{address: '上海'}, {address: '北京'}]);
});
