import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';

/** Undefined until the first screen is mounted, so earlier navigation calls have no effect. */
export const readyNavigator = () => (GLOBAL.navigator.isReady() ? GLOBAL.navigator : undefined);

export const stackRoutes = () => readyNavigator()?.getRootState()?.routes ?? [];

/** Dialogs and parent gates, which belong to the screen below them. */
export const isQuestion = (name: unknown) => name === 'dialog' || name === 'verify';

/** Key of the screen that a popup raised now belongs to. */
export const owningScreen = () => stackRoutes().findLast(({name}) => !isQuestion(name))?.key;

/** Replaces the whole stack by this screen. */
export const resetTo = (name: RouteName) => readyNavigator()?.resetRoot({index: 0, routes: [{name}]});
