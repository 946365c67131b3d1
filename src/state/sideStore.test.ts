import {DataDB} from '#/service/DataDB';
import {readDailies} from './dailiesRecords';
import {createSideStore} from './sideStore';

const initial = {days: {} as Record<string, number>, last: ''};
const open = () =>
  createSideStore({name: 'side', scope: 'user', initial, read: stored => (stored ?? {}) as Partial<typeof initial>});
const settled = () => new Promise(resolve => setTimeout(resolve));

test('the state is stored for its user, and keeps changes that were made before it was read', async () => {
  DataDB.init();
  open().setState({days: {monday: 1}, last: 'monday'});
  await settled();
  const next = open();
  next.setState({last: 'tuesday'});
  await settled();
  expect(next.getState()).toEqual({days: {monday: 1}, last: 'tuesday'});

  async function enter(subid: number) {
    next.forget();
    DataDB.login(false, subid, 'parent');
    await next.load();
    return next.getState();
  }
  expect(await enter(2)).toEqual(initial);
  next.setState({last: 'sunday'});
  expect(await enter(3)).toEqual(initial);
  expect(await enter(2)).toEqual({days: {}, last: 'sunday'});
});

test('malformed check-ins and gifts in storage are left out, and the rest stays', () => {
  const gift = {id: 1, year: 2026, month: 3, day: 1};
  const day = {date: '2026-03-02', lessonTitle: '数一数'};
  expect(
    readDailies({
      checkInDays: {'2026-03': 2, '2026-04': null},
      checkInRecords: [day, null, {date: 5}],
      checkInRecordMap: {'2026-03-02': day, '2026-03-03': 'x'},
      bluePrintMap: {'2026-03': [gift, {id: 2}], '2026-04': 7},
    }),
  ).toEqual({
    checkInDays: {'2026-03': 2},
    checkInRecords: [day],
    checkInRecordMap: {'2026-03-02': day},
    bluePrintMap: {'2026-03': [gift], '2026-04': []},
  });
  expect([readDailies(null), readDailies('x')]).toEqual([{}, {}]);
});
