// The seasonal coin challenge, shared by app and server.
import {RewardInfoType} from '../../data/Enumerations/rewards';

/** Id of the kid's own state: tickets, friends' help, achievements, prize. */
export const CAMPAIGN = 'coin_challenge_2024';
/** Id of the leaderboard. */
export const CAMPAIGN_BOARD = 'coin_challenge_20240203';

/** Prizes by final place. They overlap: the first place wins three. An outfit comes with its id. */
export const prizeBrackets = [
  {first: 1, last: 1, type: RewardInfoType.zometool},
  {first: 2, last: 3, type: RewardInfoType.zometool},
  {first: 4, last: 10, type: RewardInfoType.zometool},
  {first: 1, last: 5000, type: RewardInfoType.dress, dress: 4001},
  {first: 1, last: Infinity, type: RewardInfoType.dress, dress: 1005},
];

/** Whether this rank wins the prize. A missing rank, or 0, wins nothing. */
export const isWon = ({first, last}: {first: number; last: number}, rank?: number | null) =>
  Boolean(rank) && rank! >= first && rank! <= last;
