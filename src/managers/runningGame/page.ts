import {CommonActions, StackActions} from '@react-navigation/native';
import {LocalWebGame} from '#/data/LocalWebGame';
import type {GamePageParams} from '#/data/types/game';
import {getLocalWebAssetsPath} from '#/utils/FileUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** Also the page of a web game. */
export const isGamePage = (route?: {name: string}) => route?.name === 'Cocos' || route?.name === 'GameWeb';

/** The address of a web game's page; undefined for games of the engine. */
export const webGameAddress = (gameKey: string) =>
  Object.hasOwn(LocalWebGame, gameKey) ? getLocalWebAssetsPath(`subpackages/${gameKey}/index.html`) : undefined;

/** Closes the game's page. Screens above it stay open. */
export function closeGamePage() {
  const navigator = readyNavigator();
  const state = navigator?.getRootState();
  if (!navigator || !state) return;
  if (isGamePage(navigator.getCurrentRoute())) return navigator.goBack();
  const routes = state.routes.filter(route => !isGamePage(route));
  if (routes.length < state.routes.length) navigator.resetRoot({...state, routes, index: routes.length - 1});
}

/**
 * Only one game page is open at a time, and it runs one start. An open page is replaced, because navigating to the same
 * page would only change its parameters.
 */
export function openGamePage(name: 'Cocos' | 'GameWeb', params: GamePageParams) {
  const navigator = readyNavigator();
  const isOpen = isGamePage(navigator?.getCurrentRoute());
  if (!isOpen) closeGamePage();
  const isReplace = isOpen || params.extra.isReplace;
  navigator?.dispatch(isReplace ? StackActions.replace(name, params) : CommonActions.navigate(name, params));
}
