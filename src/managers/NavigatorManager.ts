import {CommonActions, type NavigationContainerRef} from '@react-navigation/native';
import {once} from 'es-toolkit';
import type {RouteParams} from '#/data/routes';

/** Navigates by a route object, for code outside of screens. */
export class NavigatorManager {
  static readonly getInstance = once(() => new NavigatorManager());

  curNavigator?: Pick<NavigationContainerRef<RouteParams>, 'dispatch'>;

  setNavigator(navigator: typeof this.curNavigator) {
    this.curNavigator = navigator;
  }
  navigate(route: {name: string; params?: object}) {
    this.curNavigator?.dispatch(CommonActions.navigate(route));
  }
}
