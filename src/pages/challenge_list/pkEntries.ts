import {isPlainObject} from 'es-toolkit';
import {textOf} from '#/component/DataElement/fields';
import {GameMode, type HotContentType, type UpdatedStatusType} from '#/data/DataType';
import type {GameListNode, GamePopupItem} from '#/data/types/game';
import type {ResourceImageRef} from '#/data/types/resources';
import {childrenOf} from '#/utils/gameTree';

/** One duel of a game. */
export interface PKEntry {
  game_id: string;
  /** Missing for a game that the kid's grade does not list. */
  icon?: ResourceImageRef;
  title: string;
  sub_title: string;
  new_content?: UpdatedStatusType;
  hot_content?: HotContentType;
  is_locked: boolean;
}

/**
 * Returns each duel of the catalogue's games once: the open ones in reverse order, then the locked ones. `findNode`
 * returns a game's card in the list of the kid's grade.
 */
export function pkEntries(
  games: Record<string, GamePopupItem> = {},
  findNode: (gameSchema: string) => GameListNode | null | undefined,
) {
  const entries = new Map<string, PKEntry>();
  for (const game of Object.values(games).filter(isPlainObject) as unknown as GamePopupItem[]) {
    const node = findNode(game.game_schema);
    for (const mode of childrenOf(game)) {
      const game_id = textOf(mode.game_id);
      if (mode.game_mode !== GameMode.PK || !game_id || entries.has(game_id)) continue;
      entries.set(game_id, {
        game_id,
        icon: game.pk_icon ?? node?.icon,
        title: textOf(game.pk_title) || textOf(game.title),
        sub_title: textOf(game.subtitle),
        new_content: node?.new_content,
        hot_content: node?.hot_content,
        is_locked: mode.is_locked === true,
      });
    }
  }
  const all = [...entries.values()];
  return [...all.filter(entry => !entry.is_locked).reverse(), ...all.filter(entry => entry.is_locked)];
}
