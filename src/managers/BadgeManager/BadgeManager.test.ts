import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, signInGuest} from '#/testing';
import {BadgeManager} from '.';

const manager = BadgeManager.getInstance();
const readIds = () => store.getState().user.user_all_badges?.map(({badge_id}) => badge_id);
const refresh = async () => {
  manager.updateUserBadgesList();
  await finishIo();
};

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  await ResourceInfoListManager.getInstance().init();
  store.dispatch(updateUser({user_all_badges: []}));
});
afterEach(() => jest.restoreAllMocks());

test('the list has only badges that the app can draw, and stays after a failed or unreadable reply', async () => {
  const ask = jest.spyOn(ApolloManager.getInstance(), 'userGetAllBadges');
  const answer = (userGetAllBadges: unknown) => ask.mockResolvedValueOnce({userGetAllBadges} as never);
  answer([{badge_id: 102}, null, {badge_id: 'x'}, 'badge', {badge_id: 99_999}, {badge_id: 101}]);
  await refresh();
  expect(readIds()).toEqual([102, 101]);
  answer(null);
  await refresh();
  ask.mockRejectedValueOnce(new Error('offline'));
  await refresh();
  expect(readIds()).toEqual([102, 101]);
  // Of two requests, the later one fails.
  answer([]);
  manager.updateUserBadgesList();
  ask.mockRejectedValueOnce(new Error('offline'));
  await refresh();
  expect(readIds()).toEqual([]);
});

test('a reply for the former user is dropped', async () => {
  const reply = holdReply('userGetAllBadges');
  manager.updateUserBadgesList();
  await reply.asked;
  DataDB.login(false, 1, 'another');
  reply.release();
  await finishIo();
  expect(readIds()).toEqual([]);
});

test('the list is refreshed only after a mark that the server has accepted, and no older reply undoes it', async () => {
  const update = jest.spyOn(manager, 'updateUserBadgesList');
  // The badge is not earned yet, so the server refuses both marks.
  await manager.claimedBadge(101);
  await manager.setBadgePoped(101);
  expect(update).not.toHaveBeenCalled();
  await admin('play', {days: [2, 1, 0]});
  const olderReply = holdReply('userGetAllBadges');
  manager.updateUserBadgesList();
  await olderReply.asked;
  await manager.claimedBadge(101);
  await finishIo();
  olderReply.release();
  await finishIo();
  expect(update).toHaveBeenCalledTimes(2);
  expect(store.getState().user.user_all_badges?.find(badge => badge.badge_id === 101)).toMatchObject({
    badge_count: 1,
    badge_claimed: 1,
    poped: 0,
  });
});
