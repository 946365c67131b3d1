import React from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_landscape_2x, scaleSize_portrait, useDimensions, useHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {MessageCenter} from './views/MessageCenter';

/** The message centre as a screen of its own. In HD its lists are in a centred column. */
export function MyMessagePage() {
  const {width} = useDimensions();
  const pageWidth = useHdMode() ? scaleSize_portrait(375) : width;
  const title = (
    <NavHeader
      docFlow
      tintColor="black"
      bgColor={colors.white}
      height={scaleSize_portrait(50)}
      title={Strings.my_message}
    />
  );
  return (
    <PageRoot titleBar={title} style={styles.page}>
      <MessageCenter pageWidth={pageWidth} />
    </PageRoot>
  );
}

/** Width of the column of buttons beside the pane. */
const MENU = 145;

/** The message centre as a pane of the HD my page. */
export function MyMessagePage_landscape() {
  const {top} = useSafeAreaInsets();
  const {width, isLandscape} = useDimensions();
  const left = scaleSize_landscape_2x(MENU);
  const pageWidth = width - left;
  return (
    <View style={[styles.page, {width: pageWidth}]}>
      <MessageCenter pageWidth={pageWidth} pane={{top, left, isLandscape}} />
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: colors.paper}});
