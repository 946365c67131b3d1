import {RankRewardStatus, SeasonalChallengeStatus} from '#/data/Enumerations';
import type {CampaignRecord, SeasonalLeaderboard} from '#/data/types/challenges';
import {getListCountDownStr} from '#/managers/ChallengeManager/countDown';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

interface State {
  status: SeasonalChallengeStatus;
  isRegistered?: boolean;
  board: Pick<SeasonalLeaderboard, 'current_time' | 'challenge_start_time' | 'user_rank'>;
  /** Undefined until the first answer. */
  record?: Pick<CampaignRecord, 'ticket' | 'reward'>;
}

const isAhead = ({board}: Pick<State, 'board'>) => board.current_time < board.challenge_start_time;
/** Whether the game can be played and tickets can be earned. */
export const isOpen = ({status, board}: Pick<State, 'status' | 'board'>) =>
  status === SeasonalChallengeStatus.running && !isAhead({board});

/** What a press on the main button does. */
export function pressOf(state: State) {
  const {status, isRegistered, board, record} = state;
  if (!isRegistered) return 'login';
  if (status === SeasonalChallengeStatus.running) {
    if (isAhead(state)) return 'nothing';
    return record && record.ticket > 0 ? 'play' : 'noTicket';
  }
  if (status === SeasonalChallengeStatus.claiming) return board.user_rank?.rank ? 'claim' : 'noRank';
  return 'nothing';
}

export function lookOf(state: State): {label: string; isDimmed: boolean} {
  const {status, board, record} = state;
  if (status === SeasonalChallengeStatus.closed) return {label: Strings.challenge_close, isDimmed: true};
  if (status === SeasonalChallengeStatus.claiming) {
    const isClaimed = record?.reward === RankRewardStatus.rewarded;
    return {
      label: isClaimed ? Strings.challenge_rewarded : byLang('领取奖励', 'Get prizes'),
      isDimmed: isClaimed || !board.user_rank?.rank,
    };
  }
  if (isAhead(state)) {
    const left = getListCountDownStr(board.current_time, board.challenge_start_time);
    return {label: byLang(`${left}后开始`, `In ${left}`), isDimmed: true};
  }
  return {label: Strings.challenge_opening, isDimmed: record?.ticket === 0};
}
