// The seasonal coin challenge: tickets, and what is earned with them.
import {CAMPAIGN, CAMPAIGN_BOARD, isWon, prizeBrackets} from '../../src/common/rules/coinChallenge';
import {AchievementStatus, RankRewardStatus, SignInStatus} from '../../src/data/Enumerations/rewards';
import type {CampaignRecord, SeasonalLeaderboard} from '../../src/data/types/challenges';
import {type Context, type Handler, Refusal} from '../Context';
import {give, isPaid, pay} from '../ledger';
import {dayOf} from '../offers';
import {keepScore, madeUpPlayers, readBoard, toggleLike} from '../players';
import type {Kid} from '../store';
import {campaignPhase, campaignTimes} from './campaignTimes';

const [MISSING, UNKNOWN, NOT_ENTITLED, OVER] = [1102, 1401, 4002, 6005];

const FIRST_TICKETS = 3;
/** Number of different friends who can help. */
const HELPS = 3;
/** Highest possible score, with one answer per second for 15 points each. */
const MAX_POINTS = 300;

const SEED = 20_240_203;
const PLAYERS = 360;
/** About what the best of them has in the end. */
const BEST = 135;
/** The podium, and one row more than the "first 100" of the app's text. */
const SHOWN = 104;

const keyOf = (...parts: unknown[]) => [CAMPAIGN, ...parts];
/** When the kid has done this, in ms. */
const timesOf = ({ledger = []}: Kid, action: string) => {
  const start = JSON.stringify(keyOf(action)).slice(0, -1);
  return ledger.filter(({key}) => key.startsWith(start)).map(({at}) => at);
};
const count = (kid: Kid, action: string) => timesOf(kid, action).length;

export const seasonalPlays = (kid: Kid) => timesOf(kid, 'play');
const ticketsOf = (kid: Kid) => FIRST_TICKETS + count(kid, 'signin') + count(kid, 'receive_share') - count(kid, 'play');
const friendsOf = ({campaign}: Kid) => campaign?.friends ?? [];

type Achievement = {id: number; target: number; reached(kid: Kid): number; coins: number; dress: number[]};
/** In the order of the app's cards. */
const achievements: Achievement[] = [
  {id: 1, target: 5, reached: kid => count(kid, 'play'), coins: 100, dress: []},
  {id: 2, target: 60, reached: ({scores}) => scores?.[CAMPAIGN_BOARD]?.score ?? 0, coins: 0, dress: [7001, 5001]},
  {id: 3, target: HELPS, reached: kid => friendsOf(kid).length, coins: 0, dress: [2001]},
];

const signInKey = ({store}: Context) => keyOf('signin', dayOf(store.now));

const seconds = (ms: number) => Math.floor(ms / 1000);

function boardOf(context: Context): SeasonalLeaderboard {
  const {store, language} = context;
  const {start, end, rewardEnd, shareOfTime} = campaignTimes(store);
  const crowd = {seed: SEED, passed: shareOfTime, language, best: BEST};
  const players = madeUpPlayers({...crowd, count: shareOfTime > 0 ? PLAYERS : 0});
  const {rows, user_rank, user_count} = readBoard(CAMPAIGN_BOARD, players, context);
  return {
    leaderboard: rows.slice(0, SHOWN),
    user_rank,
    user_count,
    current_time: seconds(store.now),
    challenge_start_time: seconds(start),
    challenge_end_time: seconds(end),
    reward_end_time: seconds(rewardEnd),
  };
}
const rankOf = (context: Context) => boardOf(context).user_rank.rank;

function recordOf(context: Context): CampaignRecord {
  const {kid} = context.session();
  const canFetch = () => campaignPhase(context.store) === 'claiming' && rankOf(context);
  const prize = canFetch() ? RankRewardStatus.reward : RankRewardStatus.notReward;
  return {
    respawn: 0,
    ticket: ticketsOf(kid),
    share: Array.from({length: HELPS}, (_, i) => ({
      id: i + 1,
      status: isPaid(kid, keyOf('receive_share', i + 1)) ? 2 : Number(i < friendsOf(kid).length),
    })),
    signin: isPaid(kid, signInKey(context)) ? SignInStatus.Signed : SignInStatus.notSigned,
    reward: isPaid(kid, keyOf('receive_reward')) ? RankRewardStatus.rewarded : prize,
    achievement: achievements.map(({id, target, reached}) => {
      const progress = reached(kid);
      const status = progress < target ? AchievementStatus.NotAchieved : AchievementStatus.achieve;
      return {
        id,
        target,
        progress,
        status: isPaid(kid, keyOf('receive_achievement', id)) ? AchievementStatus.rewarded : status,
      };
    }),
  };
}

/** Each returns whether it has given something. The same thing is given only once. */
const actions: Record<string, (context: Context, id?: number) => boolean> = {
  signin(context) {
    const isRunning = campaignPhase(context.store) === 'running';
    return isRunning && pay(context.session().kid, signInKey(context), 0, context.store.now);
  },
  receive_share(context, id = 0) {
    const {kid} = context.session();
    const isHelped = Number.isInteger(id) && id >= 1 && id <= friendsOf(kid).length;
    const isRunning = campaignPhase(context.store) === 'running';
    return isHelped && isRunning && pay(kid, keyOf('receive_share', id), 0, context.store.now);
  },
  receive_achievement(context, id) {
    const {kid} = context.session();
    const {now} = context.store;
    const reached = achievements.find(each => each.id === id && each.reached(kid) >= each.target);
    if (!reached || !pay(kid, keyOf('receive_achievement', id), reached.coins, now)) return false;
    give(kid, 'dress', reached.dress, now);
    return true;
  },
  receive_reward(context) {
    const {kid} = context.session();
    const {now} = context.store;
    const rank = campaignPhase(context.store) === 'claiming' ? rankOf(context) : 0;
    if (!rank || !pay(kid, keyOf('receive_reward'), 0, now)) return false;
    const outfits = prizeBrackets.filter(bracket => isWon(bracket, rank)).flatMap(({dress = []}) => dress);
    give(kid, 'dress', outfits, now);
    return true;
  },
};

type Score = {score?: unknown; run?: unknown};

/**
 * A finished game of the challenge. It takes a ticket, and the best score counts. Without a reply the page sends the
 * same `run` again, which counts once.
 */
export function addSeasonalScore({score, run}: Score, context: Context) {
  const {kid} = context.session();
  const {now} = context.store;
  if (typeof score !== 'number' || !Number.isInteger(score) || score < 0 || score > MAX_POINTS) {
    throw new Refusal(MISSING);
  }
  const key = keyOf('play', typeof run === 'string' ? run.slice(0, 40) : now);
  if (!isPaid(kid, key)) {
    if (campaignPhase(context.store) !== 'running') throw new Refusal(OVER);
    if (ticketsOf(kid) < 1) throw new Refusal(NOT_ENTITLED);
    pay(kid, key, 0, now);
    if (score > 0) keepScore(CAMPAIGN_BOARD, score, context);
  }
  const {user_rank, user_count} = boardOf(context);
  return {user_rank, user_count};
}

type Item = {campaign_name?: string; action?: string; action_id?: number};

export const fields: Record<string, Handler> = {
  marketingChallengeLeaderboard: ({challenge_id}: {challenge_id?: string}, context) =>
    challenge_id === CAMPAIGN_BOARD ? boardOf(context) : null,

  marketingChallengeToggleLike: ({challenge_id, user_code}: {challenge_id?: string; user_code?: string}, context) =>
    challenge_id === CAMPAIGN_BOARD && user_code ? {status: toggleLike(CAMPAIGN_BOARD, user_code, context)} : null,

  campaignItem: ({campaign_name}: Item, context) => (campaign_name === CAMPAIGN ? recordOf(context) : null),

  setCampaignItem({campaign_name, action = '', action_id}: Item, context) {
    const run = campaign_name === CAMPAIGN && Object.hasOwn(actions, action) ? actions[action] : undefined;
    return {status: campaignPhase(context.store) !== 'closed' && Boolean(run?.(context, action_id))};
  },
};

type Help = {user_code?: unknown; subid?: unknown; friend?: unknown};

export const paths: Record<string, Handler> = {
  add_coin_challenge_score: addSeasonalScore,

  /** Sent by the page that a kid shares, which friends open without an account. `friend` identifies the browser. */
  help_friend({user_code, subid, friend}: Help, {store}) {
    const account = store.find(other => other.user_code === user_code);
    const kid = account?.kids.find(other => String(other.subid) === String(subid));
    if (!kid || typeof friend !== 'string' || !friend || friend.length > 40) throw new Refusal(UNKNOWN);
    const friends = friendsOf(kid);
    if (friends.includes(friend)) return 'known';
    if (campaignPhase(store) !== 'running') return 'over';
    if (friends.length >= HELPS) return 'full';
    kid.campaign = {...kid.campaign, friends: [...friends, friend]};
    return 'helped';
  },
};
