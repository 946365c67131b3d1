import type {NavigationState, PartialState} from '@react-navigation/native';

export type State = NavigationState | PartialState<NavigationState>;
export type Route = State['routes'][number];
export type StateHook = (state: State) => void;

/** Called with each new state of the navigation, before `GLOBAL` names the new screen. */
export const stateHooks = new Set<StateHook>();

export function innermostRoute(state: State): Route {
  const route = state.routes[state.index ?? state.routes.length - 1]!;
  return route.state ? innermostRoute(route.state) : route;
}
