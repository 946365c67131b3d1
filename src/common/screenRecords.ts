import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {RouteName, RouteParams} from '#/data/routes';
import {scaleSize} from './ScreenUtils';

// The few records of screens that core modules read or write.

export const initialAppRoute = {name: 'Main' as RouteName};
/** The stack begins with the last name given before it is drawn. */
export function changeInitialAppRouteName(name: RouteName) {
  initialAppRoute.name = name;
}

/** The game page that is open, or the last one: the engine's calls turn it and change its parameters. */
export class CocosRotate {
  static viewProps?: NativeStackScreenProps<RouteParams, 'Cocos'>;
}

/** Lengths of the home path. Scaled at each read, since the window is measured after this module has loaded. */
export const homeItemsOffset = {
  /** Set by whoever works out the items. */
  firstItemHeight: 0,
  get itemHeight() {
    return scaleSize(88);
  },
  get lessonDividerHeight() {
    return scaleSize(12);
  },
  get itemEnhanceMargin() {
    return scaleSize(36);
  },
  get unitDividerHeight() {
    return scaleSize(44);
  },
};
