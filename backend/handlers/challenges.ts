/*
 * Lists tournaments, ranks a kid among made-up players and pays the prizes. The handlers look up
 * the requested id with `find`, which lays the times set by testers over those of the content.
 * `phaseOf` compares these with the store's clock, and that decides what is allowed: scores count
 * while a tournament runs, prizes are paid once it has ended. Ranks are not stored but worked out
 * by `boardOf` at each request, so a new score must be kept before the board is read.
 */
import {clamp, orderBy, uniq} from 'es-toolkit';
import {findChallenge, idsAround} from '../../content/data/challenges';
import {CAMPAIGN_BOARD} from '../../src/common/rules/coinChallenge';
import {getRewardIndex} from '../../src/common/rules/rewards';
import type {ChallengeInfo, ChallengeRecord, RankListReply, RankReward} from '../../src/data/types/challenges';
import {Context, type Handler, Refusal} from '../Context';
import {give, isPaid, pay} from '../ledger';
import {isScore, keepScore, madeUpPlayers, readBoard, toggleLike} from '../players';
import type {Store} from '../store';
import {addSeasonalScore} from './campaign';

const PLAYERS = 150;
/**
 * A kid ranked below this is missing from the list, so replies carry the kid's own row separately.
 */
const SHOWN = 100;
/** How long an ended tournament stays in the list, in seconds. */
const KEPT = 14 * 86_400;

/**
 * The store's clock is in ms, the times of the tournaments are in seconds.
 */
const secondsOf = ({now}: Store) => Math.floor(now / 1000);
/**
 * `pay` and `isPaid` must get the same key, or a prize that was paid would look open.
 */
const prizeKey = (id: number) => ['tournament', id];

type Asked = {challenge_id?: unknown};
type Times = Pick<ChallengeInfo, 'start_time' | 'end_time'>;

/** Links bring ids as text. */
function find({challenge_id}: Asked, {store, language}: Context) {
  const found = findChallenge(Number(challenge_id), language);
  if (!found) throw new Refusal(1401);
  // Builds a new record, so the content keeps its own times. Where no times were set, the spread
  // adds nothing.
  return {...found, record: {...found.record, ...store.world.times?.[found.record.id]}};
}
type Found = ReturnType<typeof find>;

export const phases = ['ahead', 'running', 'ended'] as const;
export type Phase = (typeof phases)[number];
/** The app also treats a tournament as ended after its end time. */
function phaseOf({start_time, end_time}: Times, store: Store): Phase {
  const now = secondsOf(store);
  if (now < start_time) return 'ahead';
  // The second of `end_time` still belongs to the tournament.
  return now > end_time ? 'ended' : 'running';
}

function boardOf({record, best}: Found, context: Context) {
  const {id, start_time, end_time} = record;
  // Half of a week of 604,800 seconds gives 0.5. After the end the share stays 1, so it no longer
  // changes with the clock.
  const passed = clamp((secondsOf(context.store) - start_time) / (end_time - start_time), 0, 1);
  const players = madeUpPlayers({seed: id, count: PLAYERS, passed, language: context.language, best});
  return readBoard(id, players, context);
}

const toRecord = ({record}: Found, context: Context): ChallengeInfo => {
  const {kid} = context.session();
  return {
    ...record,
    current_time: secondsOf(context.store),
    is_participate: Boolean(kid.scores?.[record.id]),
    is_reward: isPaid(kid, prizeKey(record.id)),
  };
};

/** Those in which the asking kid has a score. */
function listPlayed(context: Context) {
  const boards = Object.keys(context.session().kid.scores ?? {}).map(Number);
  // Ids without a tournament are dropped first, since a single one would make `find` refuse the
  // whole list.
  return boards.filter(id => findChallenge(id, context.language)).map(id => find({challenge_id: id}, context));
}
const rankOf = (found: Found, context: Context) => boardOf(found, context).user_rank.rank;

/** End times of the tournaments that the requesting kid has won, in ms. */
export const winsOf = (context: Context) =>
  listPlayed(context)
    .filter(found => phaseOf(found.record, context.store) === 'ended' && rankOf(found, context) === 1)
    .map(({record}) => 1000 * record.end_time)
    .toSorted((one, other) => one - other);

/** Running ones and recent ones; pages without an id of their own show the first. */
function listAll(context: Context) {
  const {store} = context;
  const moved = Object.keys(store.world.times ?? {}).map(Number);
  // A tournament moved by testers may have an id far from those around the current time, so moved
  // ones are added; `uniq` removes those found both ways.
  const all = uniq([...idsAround(secondsOf(store), 3), ...moved]).map(id => find({challenge_id: id}, context));
  // In descending order true comes before false, so running tournaments lead; within each group
  // the latest start is first.
  return orderBy(
    all.filter(({record}) => record.end_time > secondsOf(store) - KEPT),
    [({record}) => phaseOf(record, store) === 'running', ({record}) => record.start_time],
    ['desc', 'desc'],
  );
}

export const paths: Record<string, Handler> = {
  /** Not those ahead: the app would let a kid play them. */
  get_challenge_list: (_, context) =>
    listAll(context)
      .filter(({record}) => phaseOf(record, context.store) !== 'ahead')
      .map(found => toRecord(found, context)),

  get_challenge_item: (asked: Asked, context) => toRecord(find(asked, context), context),

  get_rank_list(asked: Asked, context): RankListReply {
    const {rows, user_rank, user_count} = boardOf(find(asked, context), context);
    return {leaderboard: rows.slice(0, SHOWN), user_rank, user_count};
  },

  add_rank_log({score, ...asked}: Asked & {score?: unknown}, context) {
    // Must come before `find`, which knows tournaments only.
    if (asked.challenge_id === CAMPAIGN_BOARD) return addSeasonalScore({score}, context);
    const found = find(asked, context);
    // Nothing is stored until id, score and phase have all passed. The first check that fails
    // decides the code.
    if (!isScore(score)) throw new Refusal(1102);
    if (phaseOf(found.record, context.store) !== 'running') throw new Refusal(4002);
    keepScore(found.record.id, score, context);
    const {user_rank, user_count} = boardOf(found, context);
    return {user_rank, user_count};
  },

  toggle_rank_like({user_code, ...asked}: Asked & {user_code?: unknown}, context) {
    const found = find(asked, context);
    const {rows, user_rank} = boardOf(found, context);
    // Searches the whole board, not just the rows shown, and the kid's own row. A code that is on
    // neither is refused, so no like is kept for it.
    const liked = [user_rank, ...rows].find(row => row.user_code === user_code);
    if (!liked) throw new Refusal(1401);
    toggleLike(found.record.id, liked.user_code, context);
    return 'ok';
  },

  /** Outfits that the kid already has are neither given nor listed. */
  reward_user_rank(asked: Asked, context): RankReward {
    const found = find(asked, context);
    const {id, rewards} = found.record;
    const {kid} = context.session();
    const {store} = context;
    if (phaseOf(found.record, store) !== 'ended' || !kid.scores?.[id]) throw new Refusal(4002);
    const {rank} = boardOf(found, context).user_rank;
    // Relies on `getRewardIndex` finding an entry for each rank.
    const {coins, text} = rewards[getRewardIndex(rewards, rank)]!;
    // `pay` notes the prize under its key and returns false if it is there already. It comes
    // before the outfits are given, so a repeated claim ends here. No step in this method waits,
    // so claims that arrive together are handled one after the other.
    if (!pay(kid, prizeKey(id), coins, store.now)) throw new Refusal(6003);
    const outfits = text ? found.outfits : [];
    // Must be worked out before `give`, after which the kid would own all of them.
    const dress_id_list = outfits.filter(outfit => !kid.dress?.[outfit]);
    give(kid, 'dress', dress_id_list, store.now);
    // Of a suit of three, a kid who has none gets all three, which is a suit; a kid who has one
    // gets two, which is not. A single outfit never counts as a suit.
    return {coins, dress_id_list, is_suit: outfits.length > 1 && dress_id_list.length === outfits.length};
  },

  get_user_challenge_list(_: Asked, context): ChallengeRecord[] {
    const records = listPlayed(context).map(found => {
      const {id, title, image, end_time, rewards, is_reward} = toRecord(found, context);
      return {id, title, image, end_time, rewards, is_reward, rank: rankOf(found, context)};
    });
    return orderBy(records, ['end_time'], ['desc']);
  },
};

// ───── For testers ─────

const testerOf = (store: Store) => new Context(store, undefined, '', 'en');

/**
 * Also shows those ahead, which the list for phones leaves out.
 */
export const listPhases = (store: Store) =>
  listAll(testerOf(store)).map(({record}) => ({
    id: record.id,
    title: record.title['en-us'],
    phase: phaseOf(record, store),
  }));

/** Puts a tournament off until tomorrow, into its middle or past its end; it is as long as it was. */
export function setPhase(store: Store, challenge_id: number, phase: Phase) {
  const {id, start_time, end_time} = find({challenge_id}, testerOf(store)).record;
  const now = secondsOf(store);
  const length = end_time - start_time;
  // For a week of 604,800 seconds, 'running' starts 302,400 seconds ago. 'ended' starts 604,801
  // seconds ago and so ended one second ago; without that extra second it would still be running.
  const start = {ahead: now + 86_400, running: now - Math.floor(length / 2), ended: now - length - 1}[phase];
  // Keeps the moved times of the other tournaments.
  store.world.times = {...store.world.times, [id]: {start_time: start, end_time: start + length}};
}
