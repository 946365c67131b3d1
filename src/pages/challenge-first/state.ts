import {toggleLikeIn, withLikeToggled} from '#/component/ChallengeViews/likes';
import type {ChallengeInfo, RankListReply} from '#/data/types/challenges';
import {getCountDownStr} from '#/managers/ChallengeManager/countDown';
import {noRank} from '#/managers/ChallengeManager/records';
import {Strings} from '#/resource/Strings';

const noBoard: RankListReply = {leaderboard: [], user_rank: noRank, user_count: 0};

export interface ChallengeState {
  challenge: ChallengeInfo;
  /** Server time in seconds: the record's, plus the minutes since. */
  now: number;
  countDownStr: string;
  board: RankListReply;
  /** Loading has failed; the page offers to go back or retry. */
  isFailed: boolean;
}

export type ChallengeEvent =
  /** Replaces whichever challenge was shown before. */
  | {type: 'show'; challenge: ChallengeInfo}
  | {type: 'failed' | 'retry'}
  // The following events belong to one challenge and are ignored once another one is shown.
  | {type: 'failed'; id: number}
  | {type: 'record'; id: number; challenge: ChallengeInfo}
  | {type: 'board'; id: number; board: RankListReply; challenge?: ChallengeInfo}
  | {type: 'tick'; id: number; now: number}
  | {type: 'like'; id: number; userCode: string; isOwn: boolean}
  | {type: 'claimed'; id: number};

const timeLeft = ({challenge, now}: Pick<ChallengeState, 'challenge' | 'now'>) =>
  getCountDownStr(now, challenge.end_time, challenge.is_reward);

function withText(state: ChallengeState): ChallengeState {
  const {challenge, board} = state;
  const isUnranked = !board.user_rank.rank && challenge.current_time > challenge.end_time;
  return {...state, countDownStr: isUnranked ? Strings.challenge_tournament_is_over2 : timeLeft(state)};
}

/** Takes a copy, since records of the list are changed in place. */
function withChallenge(state: ChallengeState, challenge: ChallengeInfo): ChallengeState {
  const isSame = challenge.id === state.challenge.id;
  const isOldTime = isSame && challenge.current_time === state.challenge.current_time;
  const board = isSame ? state.board : noBoard;
  // The list may not know yet of a game whose score is already on the board.
  const is_participate = challenge.is_participate || Number(board.user_rank.rank) > 0;
  return withText({
    ...state,
    challenge: {...challenge, is_participate},
    now: isOldTime ? state.now : challenge.current_time,
    board,
  });
}

export const openingState = (challenge: ChallengeInfo): ChallengeState =>
  withText({challenge: {...challenge}, now: challenge.current_time, countDownStr: '', board: noBoard, isFailed: false});

export function reduce(state: ChallengeState, event: ChallengeEvent): ChallengeState {
  if ('id' in event && event.id !== state.challenge.id) return state;
  switch (event.type) {
    case 'show':
    case 'record':
      return withChallenge(state, event.challenge);
    case 'board':
      return withChallenge({...state, board: event.board}, event.challenge ?? state.challenge);
    case 'tick': {
      const next = {...state, now: event.now};
      return {...next, countDownStr: timeLeft(next)};
    }
    case 'like': {
      const {leaderboard, user_rank} = state.board;
      const board = {
        ...state.board,
        leaderboard: toggleLikeIn(leaderboard, event.userCode),
        user_rank: event.isOwn ? withLikeToggled(user_rank) : user_rank,
      };
      return {...state, board};
    }
    case 'claimed': {
      const next = {...state, challenge: {...state.challenge, is_reward: true}};
      return {...next, countDownStr: timeLeft(next)};
    }
    case 'failed':
    case 'retry':
      return {...state, isFailed: event.type === 'failed'};
  }
}
