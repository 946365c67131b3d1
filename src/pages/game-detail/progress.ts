import type {GameData, GamePopupItem, LevelRecord} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';

/** What the kid has reached in one mode. Games write these records, so any part of them can be missing. */
export function progressOf(gameData: GameData | undefined, gameId: string) {
  const {gameKey, gameChapter = ''} = GameManager.getInstance().convertGameId(gameId);
  const record = gameData?.[gameKey]?.[gameChapter];
  const levels: (LevelRecord | null)[] = Array.isArray(record?.levels) ? record.levels : [];
  return {levels, best: record?.max_score || 0};
}

/** Place of the mode that was last played of a game, else the first. `lastPlayed` has its id by game schema. */
export function lastPlayedMode({game_schema, children}: GamePopupItem, lastPlayed: Record<string, string> | undefined) {
  const gameId = lastPlayed?.[game_schema];
  return Math.max(
    0,
    children.findIndex(({game_id}) => game_id === gameId),
  );
}
