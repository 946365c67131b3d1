import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';

/** Nothing until the first screen stands: what is asked before that has no effect. */
export const readyNavigator = () => (GLOBAL.navigator.isReady() ? GLOBAL.navigator : undefined);

/** Leaves all screens for this one. */
export const resetTo = (name: RouteName) => readyNavigator()?.resetRoot({index: 0, routes: [{name}]});
