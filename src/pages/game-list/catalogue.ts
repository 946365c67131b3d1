import {isPlainObject} from 'es-toolkit';
import {textOf} from '#/component/DataElement/fields';
import type {GameData, GameListNode, GamePopupItem, GameTree} from '#/data/types/game';
import {childrenOf, type GameTreeNode} from '#/utils/gameTree';

interface CatalogueSection {
  title: string;
  games: GameListNode[];
}
export interface CataloguePage {
  categoryId?: number;
  title: string;
  sections: CatalogueSection[];
}

/** Number of pages for which the themes and the header's cells are designed. */
const PAGES = 4;

/** Returns the catalogue's pages for this grade; a page may be empty. Leaves out games without popup data. */
export function cataloguePages({tree, popup}: Partial<GameTree>, gradeId: number): CataloguePage[] {
  const isKnown = ({popup_id: id}: GameTreeNode) => typeof id === 'string' && isPlainObject(popup?.[id]);
  const grade = childrenOf(tree).find(({grade_id}) => grade_id === gradeId);
  return childrenOf(grade)
    .slice(0, PAGES)
    .map(page => ({
      categoryId: typeof page.category_id === 'number' ? page.category_id : undefined,
      title: textOf(page.label),
      sections: childrenOf(page)
        .map(section => ({
          title: textOf(section.label),
          games: childrenOf(section).filter(isKnown) as unknown as GameListNode[],
        }))
        .filter(({games}) => games.length > 0),
    }));
}

/** All stars that the kid has in the modes of a game. Games write these records. */
export function starsOf(item: GamePopupItem | undefined, records: GameData) {
  const levels = childrenOf(item).flatMap(({game_id}) => {
    const [key = '', chapter = ''] = textOf(game_id).split('.');
    const played: unknown = records[key]?.[chapter]?.levels;
    return Array.isArray(played) ? played : [];
  });
  return levels.reduce<number>((sum, level) => sum + (Number(level?.star) || 0), 0);
}
