/*
 * Opens the detail page of a game with chosen progress, from untouched to many levels cleared.
 * `open` finds the game through its popup id, writes results and last played mode to the store,
 * and navigates last, so the page starts from that progress.
 */
import type {ChapterRecord} from '#/data/types/game';
import {StoreManager} from '#/managers/StoreManager';
import {gameDetailPage} from '#/pages/game-detail/utils';
import {changeGameChapterLastPlay, updateOneGameInfo} from '#/state/actions/GameActions';
import {readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

/** Results with three, two and one star in turn. */
const cleared = (count: number): ChapterRecord => ({
  levels: Array.from({length: count}, (_, i) => ({star: 3 - (i % 3)})),
});

/** Opens the page of a game. `records` has an entry for each mode, and the last one counts as last played. */
function open(popupId: string, ...records: ChapterRecord[]) {
  const store = StoreManager.getInstance();
  const games = store.getAllGames().popup ?? {};
  const game = games[popupId];
  // Without such a popup in the loaded games, nothing is changed and no page opens.
  if (!game) return;
  // The part before the dot names the game and is shared by its modes: 'nim.1' gives 'nim'.
  const [gameKey = ''] = game.children[0]!.game_id.split('.');
  // Modes count from 1. Two records become `{1: …, 2: …}` and the last played is mode 2; with no
  // records the progress is empty and the number is 0.
  const byMode = Object.fromEntries(records.map((record, i) => [i + 1, record]));
  store.dispatch(updateOneGameInfo({[gameKey]: byMode}));
  store.dispatch(changeGameChapterLastPlay({[game.game_schema]: `${gameKey}.${records.length}`}));
  gameDetailPage.backgroundViewTag = 1;
  // The page gets the popups whose id starts with the same character, so '101' comes along with
  // '102' to '106' where they exist.
  const popupIds = Object.keys(games).filter(id => id[0] === popupId[0]);
  readyNavigator()?.navigate('game-detail', {popupIds, currentPopupId: popupId});
}

export const gameDetail: Cases = {
  'GameDetail, modes': () => open('101', cleared(5), cleared(2)),
  'GameDetail, locked': () => open('101', cleared(1)),
  'GameDetail, 40 levels': () => open('105', cleared(26)),
  'GameDetail, first time': () => open('102'),
  'GameDetail, score': () => open('103', {max_score: 90}),
  'GameDetail, per cent': () => open('106', {max_score: 45}),
  'GameDetail, duel': () => open('104', {max_score: 90}, {}),
};
