import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';

/** Whether a popup that is meant for `wanted` belongs on `screen`. HD has no tabs: its "Home" is "Main". */
export const isScreen = (wanted: unknown, screen: string) =>
  wanted === screen || (wanted === 'Home' && screen === 'Main' && isHdMode());

export const isAtHome = () => isScreen('Home', GLOBAL.currentScreen);
