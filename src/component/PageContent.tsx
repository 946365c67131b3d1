import React from 'react';
import {ScrollView, View, type ScrollViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useHdMode} from '#/common/ScreenUtils';

/** Width of the portrait design. */
const COLUMN = 375;

type Props = ScrollViewProps & {
  /** The function that scales the page's lengths; in HD it also scales the column. */
  scale?: (length: number) => number;
};

/**
 * The scrolling content below a page's header. It ends above the bottom inset, and is a centred column in HD.
 * `contentContainerStyle` styles that column, which is at least as high as the visible area.
 */
export function PageContent({scale = scaleSize, contentContainerStyle, children, ...scrolling}: Props) {
  const {bottom} = useSafeAreaInsets();
  const width = useHdMode() ? scale(COLUMN) : '100%';
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...scrolling}
      contentContainerStyle={{flexGrow: 1, alignItems: 'center', paddingBottom: bottom}}
    >
      <View style={[{flexGrow: 1, width}, contentContainerStyle]}>{children}</View>
    </ScrollView>
  );
}
