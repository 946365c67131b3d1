import {GameType} from '#/data/DataType';
import type {GameData, GameModeItem} from '#/data/types/game';
import {Strings} from '#/resource/Strings';
import {progressOf} from './progress';

/** `tips` describes how to unlock the mode. */
export type Lock = {isLocked: boolean; tips: string};

const OPEN: Lock = {isLocked: false, tips: ''};

export const modeTitle = ({title}: GameModeItem) => title || Strings.game_play;

/**
 * Returns a lock for each mode, from easy to hard. A mode unlocks when the kid has reached the number of levels or the
 * score that the previous mode requires. Once a mode has been played, all modes before it are unlocked too.
 */
export function findLocks(type: GameType, modes: GameModeItem[], gameData: GameData): Lock[] {
  const isByLevels = type === GameType.LEVEL_MODE;
  if (!isByLevels && type !== GameType.ENDLESS) return modes.map(() => OPEN);

  const reached = modes.map(({game_id}) => {
    const {levels, best} = progressOf(gameData, game_id);
    return isByLevels ? levels.length : best;
  });
  const needed = modes.map(({unlock_next}) => (isByLevels ? unlock_next?.level_num : unlock_next?.score) || 0);
  const lastPlayed = reached.findLastIndex(progress => progress > 0);

  const locks: Lock[] = [];
  for (const index of modes.keys()) {
    const before = index - 1;
    const isOpen =
      index <= lastPlayed || index === 0 || (!locks[before]!.isLocked && reached[before]! >= needed[before]!);
    // Skips modes without a requirement, to find the earlier mode that keeps this one locked.
    const keeper = needed.findLastIndex((need, place) => place < index && need !== 0);
    const tip = isByLevels ? Strings.clear_lv_tip : Strings.get_score_tip;
    locks.push(
      isOpen
        ? OPEN
        : {isLocked: true, tips: Strings.formatString(tip, modeTitle(modes[keeper]!), String(needed[keeper]))},
    );
  }
  return locks;
}
