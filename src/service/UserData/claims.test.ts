import {difference, range, sum, sumBy} from 'es-toolkit';
import {findChallenge} from '../../../content/data/challenges';
import {towerGifts} from '../../../content/data/towerGifts';
import type {CampaignPhase} from '../../../backend/handlers/campaignTimes';
import {GLOBAL} from '#/common/Global';
import {CAMPAIGN} from '#/common/rules/coinChallenge';
import {FIRST_COINS} from '#/common/rules/rewards';
import {AchievementStatus, RankRewardStatus, SectionId} from '#/data/Enumerations';
import {ApolloManager} from '#/managers/ApolloManager';
import {BadgeManager} from '#/managers/BadgeManager';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {claimPrize} from '#/managers/ChallengeManager/prize';
import {loadRecords} from '#/pages/challenge-records/records';
import {claimGift} from '#/pages/dailies/claimGift';
import {type CampaignItem, claimCampaignItem} from '#/pages/spring-festival-challenge/claimCampaignItem';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {monthKey, useDailiesStore} from '#/state/useDailiesStore';
import {RandomPhone, SEEDS} from '#/testing/randomPhone';
import {fetchCatalogue, openWardrobe, ownedThings, visitWardrobe, welcomeGift} from '#/testing/wardrobe';

/** A past month, so that all of its days can be checked in. */
const [YEAR, MONTH] = [2025, 10];

interface Person {
  /** No other user plays in it, so this one always gets the first rank. */
  tournament: number;
  /** Check-ins in the month; 0 until `play` has run. */
  days: number;
  /** Prizes by their keys in the server's ledger: those requested, and those that the app reported as granted. */
  asked: Set<string>;
  granted: Set<string>;
}

/** An id consists of a week and the place of a kind of tournament in it. */
let people = 0;
const newTournament = () => 10 * (1000 + ++people) + 1 + (people % 4);
const phone = new RandomPhone<Person>(
  () => ({tournament: newTournament(), days: 0, asked: new Set(), granted: new Set()}),
  {isPair: true, isSignedUp: true},
);

const user = () => store.getState().user;
const keyOf = (...key: (string | number)[]) => JSON.stringify(key);
const isPrize = (key: string) => /"(tournament|tower|receive_achievement|receive_reward)"/.test(key);

// ───── What there is to win ─────

/** The rewards of the seasonal challenge, equal for all ranks. */
const season = {coins: 100, things: [7001, 5001, 2001, 4001, 1005]};

function winningsOf({tournament, days}: Person) {
  const {record, outfits} = findChallenge(tournament, 'zh')!;
  const gifts = towerGifts(YEAR, MONTH).filter(({day}) => day <= days);
  const things = gifts.filter(({giftType}) => giftType === 'dress' || giftType === 'furniture');
  return {
    coins:
      record.rewards[0]!.coins + sumBy(gifts, gift => (gift.giftType === 'coin' ? gift.giftCount : 0)) + season.coins,
    things: [...outfits, ...things.map(({giftId}) => giftId), ...season.things],
  };
}

const moveSeason = (phase: CampaignPhase) => phone.post('/admin/campaign', {phase});

/** Wins everything on another device at once, so that the user does not change in between. */
async function play() {
  const who = phone.userIn;
  const {user_code, subid = 1} = user();
  who.days = phone.random.whole(5, 31);
  const id = who.tournament;
  const lessons = range(who.days).map(day => {
    const client_timestamp = Date.UTC(YEAR, MONTH - 1, day + 1, 4) / 1000;
    return {section_id: SectionId.test, stars: 3, client_timestamp};
  });
  const getTicket = (friend: number) =>
    phone.query(
      `mutation {setCampaignItem(campaign_name: "${CAMPAIGN}", action: "receive_share", action_id: ${friend}) {status}}`,
    );

  await Promise.all([
    phone.post('/admin/challenge', {id, phase: 'running'}),
    moveSeason('running'),
    phone.post('/api/cn/add_rank_log', {challenge_id: id, score: 9999}),
    phone.query(
      'mutation ($logs: [GenericScalar]!) {addCourseLessonSectionLog(lesson_id: 1, section_logs: $logs) {status}}',
      {logs: lessons},
    ),
    ...[1, 2, 3].map(friend => phone.post('/api/cn/help_friend', {user_code, subid, friend: `friend ${friend}`})),
    ...[1, 2].map(getTicket),
    ...range(5).map(run => phone.post('/api/cn/add_coin_challenge_score', {score: 60, run: String(run)})),
    phone.post('/admin/challenge', {id, phase: 'ended'}),
    moveSeason('claiming'),
  ]);
  // With a revoked token, nothing was recorded.
  if (!phone.kidIn().sections?.length) who.days = 0;
}

// ───── Claims, as the screens offer them ─────

interface Offer {
  key: string;
  claim(): Promise<unknown>;
}

async function openRecords(): Promise<Offer[]> {
  const open = ((await loadRecords()) ?? []).filter(record => !record.is_reward);
  return open.map(record => ({key: keyOf('tournament', record.id), claim: () => claimPrize(record, record.rank)}));
}

const gifts = () => useDailiesStore.getState().bluePrintMap[monthKey(YEAR, MONTH)] ?? [];
async function openTower(): Promise<Offer[]> {
  await useDailiesStore.refresh(YEAR, MONTH - 1);
  const open = gifts().filter(({isAcquired, isClaimed}) => isAcquired && !isClaimed);
  return open.map(gift => ({key: keyOf('tower', gift.id), claim: () => claimGift(gift, YEAR, MONTH).then(() => true)}));
}

async function openSeason(): Promise<Offer[]> {
  const reply = await ApolloManager.getInstance().campaignItem(CAMPAIGN);
  const {achievement = [], reward} = reply?.campaignItem ?? {};
  const reached = achievement.filter(({status}) => status === AchievementStatus.achieve);
  const open: CampaignItem[] = reached.map(({id}) => ({action: 'receive_achievement', id}));
  if (reward === RankRewardStatus.reward) open.push({action: 'receive_reward'});
  return open.map(item => ({key: keyOf(CAMPAIGN, ...Object.values(item)), claim: () => claimCampaignItem(item)}));
}

async function tap({key, claim}: Offer) {
  const who = phone.userIn;
  who.asked.add(key);
  // The claim of a refused gift rejects.
  if (await claim().catch(() => false)) who.granted.add(key);
}

/** Claims an offer once or twice. The second claim comes at once, or later from a page that was left open. */
async function claimSome(open: () => Promise<Offer[]>) {
  const isSameUser = DataDB.userStamp();
  const offers = await open();
  if (!isSameUser() || !offers.length) return;
  const offer = phone.random.pick(offers);
  const taps = [tap(offer)];
  const pause = phone.random.pick([undefined, 0, 8000]);
  if (pause) await new Promise(resolve => setTimeout(resolve, pause));
  if (pause !== undefined && isSameUser()) taps.push(tap(offer));
  await Promise.all(taps);
}

const refuseNext = () =>
  phone.post('/admin/next', {match: phone.random.pick(['reward_user_rank', 'acquireGiftFromTower']), code: 1100});

/** A closed season grants nothing. */
async function claimOfSeason() {
  await moveSeason(phone.random.pick(['claiming', 'claiming', 'closed']));
  await claimSome(openSeason);
}

const deeds = [
  () => claimSome(openRecords),
  () => claimSome(openRecords),
  () => claimSome(openTower),
  () => claimSome(openTower),
  () => claimSome(openTower),
  claimOfSeason,
  claimOfSeason,
  refuseNext,
  openWardrobe,
  () => ChallengeManager.getInstance().updateChallengeList(),
];

// ───── What must hold ─────

/** The data of the current kid on the phone and on the server. */
function look() {
  const {ledger = [], badges = {}, dress = {}, furniture = {}} = phone.kidIn();
  const tournaments = GLOBAL.challengeList ?? [];
  return {
    paid: ledger.map(({key}) => key).filter(isPrize),
    coins: FIRST_COINS + sumBy(ledger, entry => entry.coins),
    things: Object.keys({...dress, ...furniture}).map(Number),
    earned: Object.keys(badges).map(Number),
    claimed: [
      ...tournaments.filter(({is_reward}) => is_reward).map(({id}) => keyOf('tournament', id)),
      ...gifts().flatMap(({id, isClaimed}) => (isClaimed ? keyOf('tower', id) : [])),
    ],
    played: tournaments.filter(({is_participate}) => is_participate).map(({id}) => id),
    checkIns: useDailiesStore.getState().checkInDays[monthKey(YEAR, MONTH)],
    badges: (user().user_all_badges ?? []).filter(({badge_count}) => badge_count > 0).map(({badge_id}) => badge_id),
  };
}

/**
 * Returns the rules that are broken now. The phone may show old data, but never another kid's, and never more than the
 * server has granted.
 */
function findFaults() {
  const {asked, granted, tournament, days} = phone.userIn;
  const {paid, claimed, earned, played, checkIns, badges} = look();
  const faults = {
    paidUnasked: difference(paid, [...asked]),
    shownUnpaid: difference([...claimed, ...granted], paid),
    othersTournaments: difference(played, [tournament]),
    othersCheckIns: [0, days, undefined].includes(checkIns) ? [] : [checkIns],
    othersBadges: difference(badges, earned),
  };
  return Object.entries(faults).filter(([, found]) => found.length > 0);
}

let faults: unknown[] = [];
async function act(time: number) {
  if (!user().user_code) return;
  const found = findFaults();
  if (found.length > 0) faults.push({time, found});
  fetchCatalogue();
  if (!phone.userIn.days) await play();
  await phone.random.pick(deeds)();
}

async function claimRest() {
  await moveSeason('claiming');
  // Refusals that no claim has used up yet still apply here.
  for (let tries = 0; tries < 20; tries++) {
    const offers = (await phone.finish(Promise.all([openRecords(), openTower(), openSeason()]))).flat();
    if (!offers.length) return;
    await phone.finish(Promise.all(offers.map(tap)));
  }
}

async function check(seed: number) {
  expect({seed, faults: findFaults()}).toEqual({seed, faults: []});
  const {tournament, days} = phone.userIn;
  if (!days) return;
  await claimRest();
  // As after a lost reply, claims the first gift again, which is coins. The server may still refuse it.
  const [first] = gifts();
  await phone.finish(tap({key: keyOf('tower', first!.id), claim: () => claimGift(first!, YEAR, MONTH)}));
  await phone.wait(10_000);
  const balance = user().curCoins;
  await visitWardrobe(phone);
  BadgeManager.getInstance().updateUserBadgesList();
  await phone.finish(ChallengeManager.getInstance().updateChallengeList());
  await phone.wait(10_000);

  const {coins, things, earned, ...seen} = look();
  const [welcome, won] = [welcomeGift(), winningsOf(phone.userIn)];
  const expected = {
    coins: sum([FIRST_COINS, welcome.coins, won.coins]),
    things: [...new Set([...welcome.things, ...won.things])].sort(),
  };
  const ranks = (await phone.finish(loadRecords()))?.map(({id, rank}) => [id, rank]);
  expect({
    seed,
    server: {coins, things: things.sort()},
    app: {coins: user().curCoins, things: (await ownedThings()).sort()},
    balance,
    claimed: seen.claimed.sort(),
    checkIns: seen.checkIns,
    badges: seen.badges.sort(),
    ranks,
  }).toEqual({
    seed,
    server: expected,
    app: expected,
    balance: expected.coins,
    claimed: seen.paid.filter(key => !key.includes(CAMPAIGN)).sort(),
    checkIns: days,
    // The champion's badge is only on the CDN, and this phone has no files of it.
    badges: earned.filter(id => BadgeManager.getInstance().getBadgeItemResource(id)).sort(),
    ranks: [[tournament, 1]],
  });
}

test('each prize is paid once and to the kid who has won it, in spite of lost requests, and two phones agree on it', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    faults = [];
    await phone.live(seed, act);
    expect({seed, faults}).toEqual({seed, faults: []});
    // The other phone restarts, and may not have seen any of it.
    if (seed % 2) await phone.swap();
    await phone.visitAll(() => check(seed));
  }
});
