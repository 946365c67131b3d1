import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** Tabs that show the home page. */
const homes = ['Home', 'HomeV720'];

/** Whether a popup that is meant for `wanted` belongs on `screen`. HD has no tabs: its "Home" is "Main". */
export const isScreen = (wanted: unknown, screen: string) =>
  wanted === screen || (wanted === 'Home' && (homes.includes(screen) || (screen === 'Main' && isHdMode())));

/** Also checks the navigator, because `GLOBAL.currentScreen` changes only after the first render of a new page. */
export function isAtHome() {
  const top = readyNavigator()?.getRootState()?.routes.at(-1)?.name ?? 'Main';
  return isScreen('Home', GLOBAL.currentScreen) && (top === 'Main' || homes.includes(top));
}
