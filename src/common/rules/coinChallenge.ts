// The seasonal coin challenge, as app and server know it.
import {RewardInfoType} from '../../data/Enumerations/rewards';

/** Names the kid's own state: tickets, help of friends, achievements, prize. */
export const CAMPAIGN = 'coin_challenge_2024';
/** Names the board. */
export const CAMPAIGN_BOARD = 'coin_challenge_20240203';

/** Prizes by final place. They overlap: the first place wins three. An outfit comes with its id. */
export const prizeBrackets = [
  {first: 1, last: 1, type: RewardInfoType.zometool},
  {first: 2, last: 3, type: RewardInfoType.zometool},
  {first: 4, last: 10, type: RewardInfoType.zometool},
  {first: 1, last: 5000, type: RewardInfoType.dress, dress: 4001},
  {first: 1, last: Infinity, type: RewardInfoType.dress, dress: 1005},
];

/** Whether the place, 0 or nothing without one, wins this prize. */
export const isWon = ({first, last}: {first: number; last: number}, rank?: number | null) =>
  Boolean(rank) && rank! >= first && rank! <= last;
