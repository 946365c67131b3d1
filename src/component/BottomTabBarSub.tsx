import React from 'react';
import {View, type ViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TABBAR_HEIGHT, scaleSize_portrait} from '#/common/ScreenUtils';

/** The tab bar lies over the page of a tab and covers so much of it. */
export const useTabBarHeight = () => scaleSize_portrait(TABBAR_HEIGHT) + useSafeAreaInsets().bottom;

/** Ends the content of a tab above the tab bar. */
export function BottomTabBarSub({style}: Pick<ViewProps, 'style'>) {
  return <View style={[{height: useTabBarHeight()}, style]} />;
}
