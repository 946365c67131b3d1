import {CommonActions, StackActions} from '@react-navigation/native';
import {LocalWebGame} from '#/data/LocalWebGame';
import type {GamePageParams} from '#/data/types/game';
import {getLocalWebAssetsPath} from '#/utils/FileUtils';
import {closeScreens, readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** Also the page of a web game. */
export const isGamePage = (route?: {name: string}) => route?.name === 'Cocos' || route?.name === 'GameWeb';

/** The address of a web game's page; undefined for games of the engine. */
export const webGameAddress = (gameKey: string) =>
  Object.hasOwn(LocalWebGame, gameKey) ? getLocalWebAssetsPath(`subpackages/${gameKey}/index.html`) : undefined;

/** Closes the game's page. Screens above it stay open. */
export function closeGamePage() {
  const navigator = readyNavigator();
  if (isGamePage(navigator?.getCurrentRoute())) navigator?.goBack();
  else closeScreens(isGamePage);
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
