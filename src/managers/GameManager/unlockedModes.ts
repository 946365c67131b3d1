import {GameMode, GameType} from '#/data/DataType';
import type {ChapterRecord, GameModeItem} from '#/data/types/game';

/** What a mode asks for before the next one opens, and how much of it a record has. */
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
 * The modes that a new record opens, as `before` turned into `now` in the mode at `place`. One that asks for nothing
 * opens the mode behind it at once.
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
