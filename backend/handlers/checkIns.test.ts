/*
 * Plays lessons on simulated phones against a running backend and checks what follows from them:
 * check-ins by day, gifts of the tower and badges. `phoneOf` logs in by phone number, so two
 * phones with the same number share a kid but may differ in language and time zone. The clock is
 * set by `admin` before lessons are sent, because lessons dated later than the server's clock
 * create no check-ins.
 */
import {towerDays} from '../../content/data/towerDays';
import type {UserBadge} from '../../src/data/types/badges';
import type {CheckInRecord, GiftEntry} from '../../src/data/types/dailies';

const DAY = 86_400_000;
/** Ten in the morning where the phones are. */
const FIRST = Date.UTC(2026, 2, 1, 2);
const LESSON = 1;
const OTHER_LESSON = 1283;
const UNIT_TEST = 1085;

let api = '';
/**
 * Set by each call of `phoneOf`, so it belongs to the phone that logged in last.
 */
let userCode = '';

async function post(path: string, body: object, headers = {}) {
  const init = {headers: {'content-type': 'application/json', ...headers}, method: 'POST', body: JSON.stringify(body)};
  return (await fetch(`${api}${path}`, init)).json();
}

/** A phone of the kid with this phone number, in the time zone `zone` (hours east of Greenwich). */
async function phoneOf(number: string, zone = 8, applang = 'zh') {
  const {user_token, user_code} = (await post('geetest_onelogin', {token: `phone-${number}`})).data;
  userCode = user_code;
  // Returns the whole reply with its errors, which `claim` needs; `read` passes on the data alone.
  const ask = (query: string, variables = {}) =>
    post('graphql/v1', {query, variables}, {usertoken: user_token, timezoneoffset: String(zone), applang});
  const read = async (query: string) => (await ask(`{${query}}`)).data;
  return {
    ask,
    read,
    // `at` is in ms but is sent in seconds. Section 3, the default, closes a lesson and so makes a
    // check-in.
    finish: (lesson_id: number, at: number, section_id = 3) =>
      ask(
        `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
          addCourseLessonSectionLog(lesson_id: $lesson_id, section_logs: $section_logs) {status}
        }`,
        {lesson_id, section_logs: [{section_id, stars: 3, client_timestamp: Math.floor(at / 1000)}]},
      ),
    // Months count from 1 here, but from 0 in `Date.UTC`: March is 3 in one and 2 in the other.
    records: async (month: number): Promise<CheckInRecord[]> =>
      (await read(`checkInRecords(year: 2026, month: ${month}) {records {date lessonTitle}}`)).checkInRecords.records,
    tower: async (month: number): Promise<GiftEntry[]> =>
      (
        await read(`giftTower(year: 2026, month: ${month}) {bluePrint {
        id day giftType giftId giftCount isAcquired isClaimed isBlindbox
      }}`)
      ).giftTower.bluePrint,
    /** The refusal's code, or true. */
    async claim(ids: number[], month: number) {
      const claim = `acquireGiftFromTower(gift_ids: [${ids.join()}], year: 2026, month: ${month}) {success}`;
      const {data, errors} = await ask(`mutation {${claim}}`);
      // The errors are looked at first, as a refused claim has no result to read.
      return errors?.[0].extensions.code ?? data.acquireGiftFromTower.success;
    },
    badges: async (): Promise<UserBadge[]> =>
      (
        await read(`userGetAllBadges {
          badge_id badge_name badge_claimed badge_count badge_expired badge_progress badge_progress_cap expire_at poped
          first_acquire_time
        }`)
      ).userGetAllBadges,
    mark: async (field: string, id: number) =>
      (await ask(`mutation {${field}(badge_id: ${id}) {status}}`)).data[field].status,
  };
}
const unlocked = (gifts: GiftEntry[]) => gifts.filter(({isAcquired}) => isAcquired).map(({day}) => day);

beforeEach(async () => {
  api = `${await startBackend()}/api/cn/`;
  await admin('reset');
  await admin('clock', {set: FIRST});
});

test('a month of lessons on two phones unlocks gifts, each of which pays once and to its own kid', async () => {
  const phone = await phoneOf('13900000001');
  const tablet = await phoneOf('13900000001', 8, 'en');
  const sibling = await phoneOf('13900000002');
  const [first] = await phone.tower(3);
  // Without a check-in the first gift is still locked. An empty list of gifts is refused with the
  // same code.
  expect([await phone.claim([first!.id], 3), await phone.claim([], 3)]).toEqual([4002, 4002]);

  const counts: number[] = [];
  for (let day = 0; day < 25; day++) {
    const at = FIRST + day * DAY;
    // Two seconds later than `at`, so that the lessons of both phones, at `at` and a second after
    // it, lie in the past.
    await admin('clock', {set: at + 2000});
    // This is no closing section, so it does not count.
    await phone.finish(LESSON, at, 1);
    // What the phone has played on the fifth day arrives a week later, and twice.
    if (day !== 4) await phone.finish(LESSON, at);
    // Day 11 less 7 is day 4, the one left out above. The tablet has already made a check-in for
    // that day, but this lesson was played a second earlier and so becomes the first of the day.
    // Sending it twice must change nothing.
    if (day === 11) for (let sent = 0; sent < 2; sent++) await phone.finish(LESSON, at - 7 * DAY);
    await tablet.finish(OTHER_LESSON, at + 1000);
    counts.push(unlocked(await phone.tower(3)).length);
  }
  // One digit for each day, the number of gifts unlocked by then. It grows on days 1, 3, 6, 10,
  // 15, 20 and 25.
  expect(counts.join('')).toBe('1122233334444455555666667');
  const records = await phone.records(3);
  // Each day has lessons from two phones but gives one record. The fifth day is among them.
  expect([records.length, records[4]!.date, await phone.records(4)]).toEqual([25, '2026-03-05', []]);
  // The first lesson of each day counts, named in the phone's language.
  expect(new Set(records.map(({lessonTitle}) => lessonTitle)).size).toBe(1);
  expect(records[0]!.lessonTitle).toMatch(/\p{Script=Han}/u);
  expect((await tablet.records(3))[0]!.lessonTitle).toMatch(/[a-z]/);

  // In April the gifts of March are still there.
  await admin('clock', {set: FIRST + 40 * DAY});
  // Forty days after 1 March it is 10 April, and no lesson has been played in that month.
  const gifts = await phone.tower(3);
  const april = await phone.tower(4);
  expect([unlocked(gifts), unlocked(april)]).toEqual([towerDays, []]);
  // Gifts are paid by id, so the same id in two months would let the gift of one month block that
  // of the other.
  expect(april.some(({id}) => gifts.some(gift => gift.id === id))).toBe(false);
  const ids = gifts.map(({id}) => id);
  const own = 'userCash {coin} dressList {id state} furniturePurchaseState {id}';
  const before = await phone.read(own);
  // All or nothing.
  expect(await phone.claim([ids[0]!, april[0]!.id], 3)).toBe(4002);
  // The sibling has played nothing, so the same gift is locked for that kid.
  expect(await sibling.claim(ids.slice(0, 1), 3)).toBe(4002);
  expect(await phone.read(own)).toEqual(before);
  // All three claims succeed, so that a phone whose reply was lost can ask again. The checks below
  // show that only one of them has paid.
  expect(await Promise.all([phone.claim(ids, 3), tablet.claim(ids, 3), phone.claim(ids, 3)])).toEqual([
    true,
    true,
    true,
  ]);

  const after = await tablet.read(own);
  const given = (type: string) => gifts.filter(gift => gift.giftType === type).map(({giftId}) => giftId);
  const dressed = after.dressList.flatMap(({id, state}: {id: number; state: number}) =>
    state && id !== 1012 ? id : [],
  );
  // The coins of all gifts together, once; three payments would have made 450.
  expect(after.userCash.coin - before.userCash.coin).toBe(150);
  expect(dressed.toSorted()).toEqual(given('dress').toSorted());
  expect(after.furniturePurchaseState).toEqual(given('furniture').map(id => ({id})));
  expect((await phone.badges()).find(badge => badge.badge_id === given('badge')[0])).toMatchObject({badge_count: 1});
  expect((await tablet.tower(3)).every(({isClaimed}) => isClaimed)).toBe(true);
  expect(await sibling.read(own)).toMatchObject({userCash: {coin: 350}, furniturePurchaseState: []});
});

// At that moment it is 04:00 on 1 April at UTC+8 and 01:30 at UTC+5.5, but still 20:00 on 31 March
// at UTC and noon at UTC-8.
test.each([
  {zone: 8, date: '2026-04-01'},
  {zone: 5.5, date: '2026-04-01'},
  {zone: 0, date: '2026-03-31'},
  {zone: -8, date: '2026-03-31'},
])('what is played at 20:00 in Greenwich counts for $date at UTC $zone', async ({zone, date}) => {
  const time = Date.UTC(2026, 2, 31, 20);
  await admin('clock', {set: time + 1000});
  const phone = await phoneOf('13900000001', zone);
  await phone.finish(LESSON, time);
  // A phone clock that runs ahead creates no check-ins for future days.
  await phone.finish(LESSON, time + 400 * DAY);
  // This lies beyond the range of `Date`, where making a date text throws. It must be dropped
  // before it can spoil later replies.
  await phone.finish(LESSON, 1e21);
  // Both months are read, so a check-in on the wrong side of midnight or a second one would show.
  expect([...(await phone.records(3)), ...(await phone.records(4))]).toMatchObject([{date}]);
  expect((await phone.badges()).length).toBeGreaterThan(0);
});

test('badges are earned by days in a row, tests, purchases and holidays; all phones get their marks', async () => {
  const phone = await phoneOf('13900000001');
  const tablet = await phoneOf('13900000001', 8, 'en');
  await admin('clock', {set: Date.UTC(2026, 5, 1, 2)});
  const look = async (from: typeof phone, id: number) => (await from.badges()).find(badge => badge.badge_id === id);
  expect(await look(phone, 601)).toMatchObject({badge_count: 0, badge_expired: 0});

  // Counted in days before today, 1 June. The first three are 23, 24 and 25 May, so the badge for
  // three days in a row is earned on 25 May. Then comes a gap, and a new row of two days.
  await admin('play', {user_code: userCode, days: [9, 8, 7, 1, 0]});
  expect(await look(phone, 101)).toMatchObject({
    badge_count: 1,
    first_acquire_time: Date.UTC(2026, 4, 25, 2) / 1000,
    badge_claimed: 0,
  });
  // A new row is two days long.
  expect(await look(phone, 102)).toMatchObject({badge_count: 0, badge_progress: 2, badge_progress_cap: 7});
  expect(await look(phone, 905)).toMatchObject({badge_count: 0, badge_progress: 4});
  expect([await look(phone, 401), await look(phone, 201)]).toMatchObject([{badge_count: 0}, {badge_count: 0}]);
  // The unit test is closed by section 7, not 3. With the purchase below, it earns the two badges
  // that were still at 0 above.
  await phone.finish(UNIT_TEST, Date.UTC(2026, 5, 1, 1), 7);
  await phone.ask('mutation {buyDress(dress_id: 1001) {state}}');

  // A badge that is not earned cannot be claimed: the answer is false and not an error.
  expect([await phone.mark('badgeClaim', 101), await phone.mark('badgeClaim', 102)]).toEqual([true, false]);
  expect(await phone.mark('setBadgePoped', 101)).toBe(true);
  await admin('clock', {add_ms: 30 * DAY});
  // The marks were set on the phone and are read on the tablet, which gets the name in English.
  expect(await look(tablet, 101)).toMatchObject({badge_name: '3 days', badge_claimed: 1, poped: 1});
  expect([await look(tablet, 201), await look(tablet, 401), await look(tablet, 601)]).toMatchObject([
    {badge_count: 1},
    {badge_count: 1},
    {badge_count: 1, badge_expired: 1, expire_at: Date.UTC(2026, 5, 1, 16) / 1000},
  ]);
});
