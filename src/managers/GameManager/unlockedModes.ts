import {GameMode, GameType} from '#/data/DataType';
import type {ChapterRecord, GameModeItem} from '#/data/types/game';

/** The value that unlocks the next mode, and the value that a record has reached. */
interface Measure {
  wanted(mode: GameModeItem): number;
  reached(record?: ChapterRecord): number;
}
const measures: {[Type in GameType]?: Measure} = {
  [GameType.ENDLESS]: {wanted: mode => mode.unlock_next.score, reached: record => record?.max_score ?? 0},
  [GameType.LEVEL_MODE]: {wanted: mode => mode.unlock_next.level_num, reached: record => record?.levels?.length ?? 0},
};
const isCommon = (mode: GameModeItem) => mode.game_mode === GameMode.Common;

/**
 * Modes unlocked when the record of mode `place` changed from `before` to `now`. A mode without a condition also
 * unlocks the next.
 */
export function unlockedModes(
  type: GameType,
  modes: readonly GameModeItem[],
  place: number,
  before?: ChapterRecord,
  now?: ChapterRecord,
) {
  const measure = measures[type];
  const [mode, next] = modes.slice(place);
  if (!measure || !mode || !next) return [];
  if (type === GameType.LEVEL_MODE && !isCommon(mode)) return [];
  const wanted = measure.wanted(mode);
  if (wanted <= measure.reached(before) || wanted > measure.reached(now)) return [];

  const isOpenToAll = (item: GameModeItem) => isCommon(item) && measure.wanted(item) === 0;
  const further = modes.slice(place + 2).filter((_, i) => isOpenToAll(modes[place + 1 + i]!));
  return isCommon(next) ? [next, ...further] : further;
}
