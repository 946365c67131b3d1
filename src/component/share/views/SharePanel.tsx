import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {getBottomSafeAreaHeight, scaleSize_portrait, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import {PANEL_HEIGHT} from './panelHeight';
import {ShareChannelView, type ShareChannelViewProps} from './ShareChannelView';

/** The panel's container. It slides in from the bottom edge, unless there is a preview. */
function Ground({isStill, children}: {isStill: boolean; children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  if (isStill) return <View style={styles.panel}>{children}</View>;
  const frames = [height, 0].map(translateY => ({transform: [{translateY}]}));
  return (
    <Keyframes frames={frames} duration={300} easing="ease-out" style={styles.panel}>
      {children}
    </Keyframes>
  );
}

/** The lower part of the share sheet. */
export function SharePanel(props: ShareChannelViewProps) {
  const {isLandscape, showPreview} = props;
  const height = scaleSize_portrait(isLandscape || showPreview ? PANEL_HEIGHT : 260);
  return (
    <Ground isStill={showPreview}>
      <View style={{height}}>
        <ShareChannelView {...props} />
      </View>
    </Ground>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    panel: {
      width: '100%',
      // Space for the system's home indicator.
      paddingBottom: getBottomSafeAreaHeight(),
      borderTopLeftRadius: scaleSize_portrait(24),
      borderTopRightRadius: scaleSize_portrait(24),
      backgroundColor: 'white',
    },
  });
