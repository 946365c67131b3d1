import React from 'react';
import {View, type ViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TABBAR_HEIGHT, scaleSize_portrait} from '#/common/ScreenUtils';

/** The height by which the tab bar covers a tab's page. */
export const useTabBarHeight = () => scaleSize_portrait(TABBAR_HEIGHT) + useSafeAreaInsets().bottom;

/** A spacer that keeps the end of a tab's content above the tab bar. */
export function BottomTabBarSub({style}: Pick<ViewProps, 'style'>) {
  return <View style={[{height: useTabBarHeight()}, style]} />;
}
