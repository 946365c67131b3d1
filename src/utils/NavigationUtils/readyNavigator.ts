import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';

/** Undefined until the first screen is mounted, so earlier navigation calls have no effect. */
export const readyNavigator = () => (GLOBAL.navigator.isReady() ? GLOBAL.navigator : undefined);

export const stackRoutes = () => readyNavigator()?.getRootState()?.routes ?? [];

/** Dialogs and parent gates, which belong to the screen below them. */
export const isQuestion = (name: unknown) => name === 'dialog' || name === 'verify';

const owner = () => stackRoutes().findLast(({name}) => !isQuestion(name));

/** Key of the screen that a popup raised now belongs to. */
export const owningScreen = () => owner()?.key;

/** Key of that screen's open tab; without tabs, of the screen itself. */
export function owningPage() {
  const {key, state} = owner() ?? {};
  return state?.routes[state.index ?? 0]?.key ?? key;
}

/** Replaces the whole stack by this screen. */
export const resetTo = (name: RouteName) => readyNavigator()?.resetRoot({index: 0, routes: [{name}]});

/** Closes these screens. Others above them stay open. Returns false if none was open. */
export function closeScreens(isClosed: (route: ReturnType<typeof stackRoutes>[number]) => boolean) {
  const state = readyNavigator()?.getRootState();
  if (!state?.routes.some(isClosed)) return false;
  const routes = state.routes.filter(route => !isClosed(route));
  if (routes.length > 0) readyNavigator()?.resetRoot({...state, routes, index: routes.length - 1});
  else resetTo('Main');
  return true;
}
