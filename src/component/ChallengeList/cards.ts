import type {ChallengeListItem} from '#/data/types/challenges';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {Strings} from '#/resource/Strings';

/** The page that shows the list. */
export type ListPage = 'challenge' | 'home' | 'explore';

interface ListLook {
  /** Names the place in analytics. */
  entryPoint: string;
  /** Shows only the first running tournament instead of the whole list. */
  isSingle?: boolean;
  /** Without it the list has no header. */
  header?: 'large' | 'small';
}
const looks: Partial<Record<string, ListLook>> = {
  challenge: {entryPoint: '', header: 'large'},
  home: {entryPoint: 'Home', isSingle: true},
  explore: {entryPoint: 'Explore', isSingle: true, header: 'small'},
} satisfies Record<ListPage, ListLook>;
export const lookOf = (page = ''): ListLook => looks[page] ?? {entryPoint: 'ChallengeList', header: 'small'};

export const isRunning = ({currentTime, endTime}: ChallengeListItem) => currentTime < endTime;

export const cardsOf = (items: ChallengeListItem[], {isSingle}: Pick<ListLook, 'isSingle'>) =>
  isSingle ? items.filter(isRunning).slice(0, 1) : items;

/** The time left, or for an ended tournament whether its prize has been claimed. */
export function statusOf(item: ChallengeListItem) {
  const {currentTime, endTime, isReward} = item;
  if (isRunning(item)) return ChallengeManager.getInstance().getCountDownStr(currentTime, endTime, isReward);
  return isReward ? Strings.challenge_prized : Strings.challenge_prize_tips;
}
