import {differenceBy, keyBy, mapValues, partition} from 'es-toolkit';
import {DAILIES_STORAGE} from '#/common/StorageKeys';
import type {CheckInMonth, DailiesState, GiftEntry} from '#/data/types/dailies';
import {ApolloManager} from '#/managers/ApolloManager';
import {FLUSH_TIMEOUT} from '#/managers/ApolloManager/queue';
import {EnvManager} from '#/managers/env/EnvManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {DataDB} from '#/service/DataDB';
import {forCurrentUser} from '#/service/forCurrentUser';
import {onUserEnter, onUserLeave} from '#/service/userChange';
import {Log} from '#/utils/LogUtils';
import {readCheckIns, readDailies, readGifts} from './dailiesRecords';
import {createSideStore} from './sideStore';

/** "YYYY-MM"; `month` counts from 1. */
export const monthKey = (year: number, month: number) => `${year}-${String(month).padStart(2, '0')}`;

const initial: DailiesState = {checkInDays: {}, checkInRecords: [], checkInRecordMap: {}, bluePrintMap: {}};

const store = createSideStore({name: DAILIES_STORAGE, scope: 'user', initial, read: readDailies});

/**
 * Throws if the reply is incomplete, so that no part of it is stored. `known`: the state before the request. `isFlushed`:
 * the server had all results of this phone by then. Otherwise check-ins that it does not return still count.
 */
function readMonth(
  reply: CheckInMonth | undefined,
  {year, month}: {year: number; month: number},
  before: DailiesState,
  known: DailiesState,
  isFlushed: boolean,
): Partial<DailiesState> {
  const gifts = readGifts(reply?.giftTower?.bluePrint);
  const [first] = gifts;
  if (!first || !Array.isArray(reply?.checkInRecords?.records) || !Array.isArray(reply.checkInDays)) {
    throw new Error('The reply has no check-ins, or no gifts');
  }
  const counts = reply.checkInDays.map(entry => [monthKey(year, Number(entry.month)), entry.checkInDays]);
  const checkInDays: Record<string, number> = {...before.checkInDays, ...Object.fromEntries(counts)};
  const accepted = readCheckIns(reply.checkInRecords.records);
  const key = monthKey(year, month);
  const [own, others] = partition(Object.values(before.checkInRecordMap), ({date}) => date.startsWith(key));
  const hasAll = isFlushed && before.checkInRecordMap === known.checkInRecordMap;
  const waiting = hasAll ? [] : differenceBy(own, accepted, ({date}) => date);
  const checkInRecords = [...accepted, ...waiting];
  const towerKey = monthKey(first.year, first.month);
  const tower = before.bluePrintMap[towerKey];
  // The reply lacks claims that were made during the request.
  const isClaimedSince = ({id}: GiftEntry) =>
    tower !== known.bluePrintMap[towerKey] && tower?.some(gift => gift.id === id && gift.isClaimed);
  return {
    checkInDays: {...checkInDays, [key]: (checkInDays[key] ?? 0) + waiting.length},
    bluePrintMap: {
      ...before.bluePrintMap,
      [towerKey]: gifts.map(gift => (isClaimedSince(gift) ? {...gift, isClaimed: true} : gift)),
    },
    checkInRecords,
    checkInRecordMap: keyBy([...others, ...checkInRecords], ({date}) => date),
  };
}

/** Loads a month, by default the current one. `monthIndex` counts from 0. Rejects without a complete reply. */
async function fetch(year?: number, monthIndex?: number) {
  const now = new Date(EnvManager.getInstance().getAppTime());
  const asked = {year: year ?? now.getFullYear(), month: (monthIndex ?? now.getMonth()) + 1};
  const isSameUser = DataDB.userStamp();
  // Each check-in comes from a result.
  const {code} = await ApolloManager.getInstance().flushGraphQLTask(FLUSH_TIMEOUT);
  if (!isSameUser()) return;
  const known = store.getState();
  const reply = await forCurrentUser(() => ApolloManager.getInstance().checkInMonth(asked.year, asked.month));
  if (!isSameUser()) return;
  store.setState(before => readMonth(reply, asked, before, known, code === 1));
}

/** Claims gifts of a month's tower; `month` counts from 1. Fails when the server refuses. */
async function acquireGift(giftIds: number[], year: number, month: number) {
  const isSameUser = DataDB.userStamp();
  const reply = await ApolloManager.getInstance().acquireGiftFromTower(giftIds, year, month);
  if (!reply?.success) throw new Error('The server refuses the gift');
  if (!isSameUser()) return;
  store.setState(({bluePrintMap}) => ({
    bluePrintMap: mapValues(bluePrintMap, gifts => {
      const claimed = gifts.find(({id}) => giftIds.includes(id));
      return claimed ? gifts.map(gift => (gift === claimed ? {...gift, isClaimed: true} : gift)) : gifts;
    }),
  }));
}

/** The kid's check-ins and the gifts that they unlock. */
export const useDailiesStore = Object.assign(store, {
  fetch,
  acquireGift,
  /** Like `fetch`, but keeps the old records when that fails. */
  refresh: (year?: number, monthIndex?: number) =>
    fetch(year, monthIndex).catch((error: unknown) => Log.i('The check-ins stay as they were : ', error)),
});

onUserLeave(useDailiesStore.forget);
onUserEnter(() => void useDailiesStore.load());
registerFetch('useDailiesStore', () => useDailiesStore.refresh());
