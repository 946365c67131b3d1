/*
 * Opens the game list by category, as a tab or without games, along with two guides and the popup
 * for a new mode. Cases that depend on progress or on the set of games dispatch to the store first
 * and navigate afterwards.
 */
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {updateAllGames, updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

/**
 * Returns the case itself, so the dispatch waits until the case is chosen. Progress is keyed by
 * game, then by mode: `make_ten` has two levels done in mode 1, `nim` has one.
 */
const open = (categoryId: number) => () => {
  store.dispatch(updateGameInfo({make_ten: {1: {levels: [{star: 3}, {star: 2}]}}, nim: {1: {levels: [{star: 3}]}}}));
  readyNavigator()?.navigate('GameList', {categoryId});
};

export const catalogue: Cases = {
  'Game list 1': open(1),
  'Game list 2': open(2),
  'Game list 3': open(3),
  'Game list arena': open(4),
  'Game list tab': () => readyNavigator()?.navigate('Main', {screen: 'GameList'}),
  'Game list empty'() {
    store.dispatch(updateAllGames({}));
    readyNavigator()?.navigate('GameList');
  },
  'Coin guide': () => readyNavigator()?.navigate('GoldStrategy'),
  'Newbie article': () => readyNavigator()?.navigate('newbie-article'),
  'New game mode'() {
    // Two calls in a row, so the second popup is requested while the first may still be showing.
    for (const mode of [byLang('两堆瓜', 'Two heaps'), byLang('三堆瓜', 'Three heaps')]) {
      RootPopUpManager.getInstance().showGameNewMode('nim.1', mode);
    }
  },
};
