import {isPlainObject} from 'es-toolkit';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager/records';

type List = readonly ChallengeInfo[] | null | undefined;

export const findChallenge = (list: List, id: number) => list?.find(challenge => challenge.id === id);

/** What a page opens with. A page that `isFixed` shows no other challenge than the one that it was asked for. */
export const openingChallenge = (list: List, id: number, isFixed = false): ChallengeInfo =>
  findChallenge(list, id) ?? (isFixed ? undefined : list?.[0]) ?? placeholderChallenge(id);

const YELLOW = {face: 'rgb(255, 211, 37)', base: 'rgb(255, 198, 0)'};
const GREY = {face: 'rgb(200, 202, 208)', base: 'rgb(191, 193, 201)'};
const ORANGE = {face: 'rgb(255, 143, 64)', base: 'rgb(250, 131, 47)'};

type Look = {
  label: 'challenge_join_now' | 'challenge_play_again' | 'challenge_close' | 'challenge_rewarded' | 'challenge_reward';
  colours: typeof YELLOW;
  action?: 'play' | 'claim';
};

/** By the record's own time: the countdown of an open page ends no tournament. */
export function mainButton({current_time, end_time, is_participate, is_reward}: ChallengeInfo): Look {
  if (current_time <= end_time) {
    return {
      label: is_participate ? 'challenge_play_again' : 'challenge_join_now',
      colours: YELLOW,
      action: current_time && !is_reward ? 'play' : undefined,
    };
  }
  if (!is_participate) return {label: 'challenge_close', colours: GREY};
  if (is_reward) return {label: 'challenge_rewarded', colours: GREY};
  return {label: 'challenge_reward', colours: ORANGE, action: 'claim'};
}

/** Last place that a guest is asked to register for. */
const WORTH_KEEPING = 1000;
export const isWorthKeeping = ({rank}: RankEntry) => Boolean(rank && rank > 0 && rank <= WORTH_KEEPING);

/** Only the Chinese build invites. */
export const posterTitle = (description: string, {rank = 0, score}: RankEntry) =>
  rank > -1 || score < 0 ? description : `最高分达到${score}分！${description}`;

/** Among the kid's records. `now` in seconds. */
export const hasPrizeToClaim = (records: unknown, now: number) =>
  Array.isArray(records) &&
  records.some(record => isPlainObject(record) && record.end_time <= now && !record.is_reward);
