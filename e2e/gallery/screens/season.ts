/*
 * Opens the seasonal challenge in its different phases, with a chosen rank, number of players and
 * tickets. The board still comes from the earlier request, but its times and the kid's place are
 * overwritten on the way to the page. All replacements are made before navigating, and then
 * buttons are pressed one by one to reach prizes, tasks or awards. The offline case makes the
 * request fail instead.
 */
import {GLOBAL} from '#/common/Global';
import type {CampaignRecord, SeasonalLeaderboard} from '#/data/types/challenges';
import {ApolloManager} from '#/managers/ApolloManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/**
 * In seconds, like the times of the board.
 */
const DAY = 86_400;
/**
 * A fixed time that is also sent as the current time of the board, so the phases do not shift with
 * the real clock.
 */
const now = 1_772_000_000;
/** In seconds from now: begin, end of play, end of the claim. */
const phases = {
  ahead: [DAY, 9 * DAY, 18 * DAY],
  running: [-2 * DAY, 7 * DAY, 15 * DAY],
  claiming: [-9 * DAY, -1, DAY],
  closed: [-20 * DAY, -9 * DAY, -1],
};
type Phase = keyof typeof phases;

/**
 * Shows each status from 0 to 2 once among the shares and once among the awards. Progress may
 * exceed its target, as 7 of 5 does.
 */
const record = {
  respawn: 0,
  ticket: 3,
  share: [2, 1, 0].map((status, i) => ({id: i + 1, status})),
  signin: 0,
  reward: 1,
  achievement: [
    {id: 1, status: 2, progress: 7, target: 5},
    {id: 2, status: 1, progress: 85, target: 60},
    {id: 3, status: 0, progress: 1, target: 3},
  ],
} satisfies CampaignRecord;

interface Shown {
  phase?: Phase;
  /**
   * 0 stands for a kid without a place, who then also has no score.
   */
  rank?: number;
  /**
   * Left out, it keeps the whole board; 2 keeps the first two rows.
   */
  players?: number;
  ticket?: number;
  /** Labels of the buttons to press, one after the other. */
  labels?: RegExp[];
}

/** The server's own board, at another time and with another place of the kid. */
async function open({phase = 'running', rank = 128, players, ticket = 3, labels = []}: Shown = {}) {
  store.dispatch(updateUser({is_registered_user: true}));
  const manager = ApolloManager.getInstance();
  // The earlier method is taken before it is replaced, otherwise the new one would call itself.
  // The binding keeps its manager as `this`.
  const ask = manager.marketingChallengeLeaderboard.bind(manager);
  manager.marketingChallengeLeaderboard = async id => {
    const board = (await ask(id))?.marketingChallengeLeaderboard;
    // Without a board there is nothing to change, and the page gets undefined.
    if (!board) return undefined;
    // While running, the start lies 172,800 s before now and the end 604,800 s after it. While
    // claiming, play ended one second ago and a day is left.
    const [start, end, rewardEnd] = phases[phase].map(seconds => now + seconds) as [number, number, number];
    const score = rank ? 45 : 0;
    const marketingChallengeLeaderboard: SeasonalLeaderboard = {
      ...board,
      leaderboard: board.leaderboard.slice(0, players),
      user_rank: {...board.user_rank, rank, score, head_score: 60},
      current_time: now,
      challenge_start_time: start,
      challenge_end_time: end,
      reward_end_time: rewardEnd,
    };
    return {marketingChallengeLeaderboard};
  };
  // Just the tickets differ between the cases; the rest of the record is shared.
  manager.campaignItem = async () => ({campaignItem: {...record, ticket}});
  GLOBAL.navigator.navigate('spring-festival-challenge');
  // Each press is awaited, since a later button may appear only through the one before.
  for (const label of labels) await press(label);
}

async function openWithoutNetwork() {
  // The rejection reaches the page as a failed request.
  ApolloManager.getInstance().marketingChallengeLeaderboard = () => Promise.reject(new Error('offline'));
  GLOBAL.navigator.navigate('spring-festival-challenge');
}

/**
 * Open at the end, so a label that goes on after these words still fits.
 */
const tasks = /^(挑战券|Tickets)/;
const play = /^(领取奖励|Get prizes)/;
export const season: Cases = {
  'Coin challenge': () => void open(),
  'Coin challenge prizes': () => void open({labels: [/^(奖品|Prizes)$/]}),
  'Coin challenge set': () => void open({labels: [/^(奖品|Prizes)$/, /^(玩法|More|查看介绍)( .*Creator1)?$/]}),
  'Coin challenge, new': () => void open({phase: 'ahead', rank: 0, players: 0, ticket: 0}),
  'Coin challenge, two players': () => void open({rank: 1, players: 2}),
  'Coin challenge, no tickets': () => void open({rank: 0, ticket: 0, labels: [/^(开始挑战|Start)$/]}),
  'Coin challenge, over': () => void open({phase: 'claiming', rank: 1}),
  'Coin challenge, closed': () => void open({phase: 'closed'}),
  'Coin challenge, offline': () => void openWithoutNetwork(),
  'Coin challenge rules': () => void open({labels: [/^(活动规则|Rules)$/]}),
  'Coin challenge tasks': () => void open({labels: [tasks]}),
  'Coin challenge share': () => void open({labels: [tasks, /^(邀请好友助力|Ask a friend)$/]}),
  'Coin challenge awards': () => void open({labels: [/^(成就|Awards)/]}),
  'Coin challenge my prizes': () => void open({phase: 'claiming', rank: 1, labels: [play]}),
  'Coin challenge address': () => void open({phase: 'claiming', rank: 1, labels: [play, /^(填写地址|Address)$/]}),
};
