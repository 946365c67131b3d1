import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {connectBackend, signInGuest} from '#/testing';
import {useDailiesStore} from './useDailiesStore';

const state = () => useDailiesStore.getState();
const [YEAR, MARCH] = [2026, 2];
const KEY = '2026-03';

beforeEach(async () => {
  await connectBackend();
  await admin('clock', {set: Date.UTC(YEAR, MARCH, 10, 4)});
  const {user_code} = await signInGuest();
  ApolloManager.getInstance().resetClient();
  await admin('play', {user_code, days: [2, 1, 0]});
  useDailiesStore.setState({checkInDays: {}, checkInRecords: [], checkInRecordMap: {}, bluePrintMap: {}});
});

test('a month loads its check-ins and gifts, and only a gift that the server grants is claimed, for good', async () => {
  await useDailiesStore.fetch(YEAR, MARCH);
  await useDailiesStore.fetch(YEAR, MARCH + 1);
  expect(state().checkInRecords).toEqual([]);
  expect(Object.keys(state().checkInRecordMap)).toEqual(['2026-03-08', '2026-03-09', '2026-03-10']);
  expect(state().checkInDays).toMatchObject({[KEY]: 3, '2026-04': 0, '2026-12': 0});

  const gifts = () => state().bluePrintMap[KEY]!;
  const claimed = () => gifts().filter(({isClaimed}) => isClaimed);
  const [due, early] = [gifts()[0]!, gifts().at(-1)!];
  await expect(useDailiesStore.acquireGift([early.id], YEAR, MARCH + 1)).rejects.toBeInstanceOf(Error);
  expect(claimed()).toEqual([]);
  // An earlier version of the app also marked gifts that the server had refused.
  useDailiesStore.setState({bluePrintMap: {[KEY]: gifts().map(gift => ({...gift, isClaimed: true}))}});
  await useDailiesStore.fetch(YEAR, MARCH);
  expect(claimed()).toEqual([]);
  const olderReply = holdReply('GiftTower');
  const fetched = useDailiesStore.fetch(YEAR, MARCH);
  await olderReply.asked;
  await useDailiesStore.acquireGift([due.id], YEAR, MARCH + 1);
  olderReply.release();
  await fetched;
  expect(claimed()).toEqual([{...due, isClaimed: true}]);
});

test('a check-in counts until the server has its result; after that, only the check-ins of the server count', async () => {
  const date = '2026-03-11';
  useDailiesStore.setState({checkInRecordMap: {[date]: {date, lessonTitle: '...'}}});
  const counted = () => [state().checkInDays[KEY], Object.keys(state().checkInRecordMap).length];
  jest.spyOn(ApolloManager.getInstance(), 'flushGraphQLTask').mockResolvedValueOnce({code: 2, msg: 'offline'});
  await useDailiesStore.fetch(YEAR, MARCH);
  expect(counted()).toEqual([4, 4]);
  await useDailiesStore.fetch(YEAR, MARCH);
  expect(counted()).toEqual([3, 3]);
});

test('a reply for the previous kid is dropped', async () => {
  const reply = holdReply('GiftTower');
  const fetched = useDailiesStore.fetch(YEAR, MARCH);
  await reply.asked;
  DataDB.login(false, 2, 'other');
  reply.release();
  await fetched;
  expect(state().bluePrintMap).toEqual({});
});

test.each([
  ['gifts', {giftTower: {bluePrint: []}}],
  ['check-ins', {checkInRecords: null}],
  ['counts', {checkInDays: null}],
])('a reply without %s changes nothing', async (_, lacking) => {
  await useDailiesStore.fetch(YEAR, MARCH);
  const before = state();
  const client = ApolloManager.getInstance().getClient();
  const whole = {
    giftTower: {bluePrint: before.bluePrintMap[KEY]},
    checkInRecords: {records: before.checkInRecords},
    checkInDays: [{month: 3, checkInDays: 9}],
  };
  jest.spyOn(client, 'query').mockResolvedValueOnce({data: {...whole, ...lacking}});
  await expect(useDailiesStore.fetch(YEAR, MARCH)).rejects.toThrow('The reply has no check-ins, or no gifts');
  expect(state()).toBe(before);
});
