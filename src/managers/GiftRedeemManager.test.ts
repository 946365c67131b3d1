import {connectBackend, settle, signInGuest} from '#/testing';
import {GiftRedeemManager} from './GiftRedeemManager';

const switchShop = (is_show: boolean) => admin('kid', {set: {gift_shop: {is_show, is_show_history: false}}});

test('the switches are requested until the server has answered, and then stay for the run', async () => {
  await connectBackend();
  await signInGuest();
  const manager = new GiftRedeemManager();
  const entries = async () => [await manager.checkIsShowEntry(), await manager.checkIsShowHistoryEntry()];
  // The first two requests fail: the one of the check, and the one in the background.
  await admin('next', {match: 'get_exchange_activity_info', times: 2, http: 500});
  expect(await manager.checkIsShowEntry()).toBe(false);
  await settle();
  expect(await entries()).toEqual([true, true]);
  await switchShop(false);
  expect(await entries()).toEqual([true, true]);
  expect(await new GiftRedeemManager().checkIsShowEntry()).toBe(false);
});
