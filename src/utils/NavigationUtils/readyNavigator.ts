import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';

/** Nothing until the first screen stands: what is asked before that has no effect. */
export const readyNavigator = () => (GLOBAL.navigator.isReady() ? GLOBAL.navigator : undefined);

export const stackRoutes = () => readyNavigator()?.getRootState()?.routes ?? [];

/** Dialogs and gates ask something about the screen below them. */
export const isQuestion = (name: unknown) => name === 'dialog' || name === 'verify';

/** Key of the screen that a popup raised now belongs to. */
export const owningScreen = () => stackRoutes().findLast(({name}) => !isQuestion(name))?.key;

/** Leaves all screens for this one. */
export const resetTo = (name: RouteName) => readyNavigator()?.resetRoot({index: 0, routes: [{name}]});
