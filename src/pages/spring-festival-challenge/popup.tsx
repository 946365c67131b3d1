// The frame of the page's popups: at the lower edge in portrait, in the middle in HD.
import React, {type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {HBase} from '#/component/StyledText/HBase';
import {OnPicture} from './parts';
import type {PagePicture} from './prizes';

interface Props {
  ground?: PagePicture;
  title: string;
  close: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function Popup({ground, title, close, style, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  const content = (
    <>
      <HBase style={styles.title}>{title}</HBase>
      {children}
    </>
  );
  return (
    <CustomizeModal visible onRequestClose={close} style={styles.layer}>
      <View style={style}>
        {ground ? <OnPicture of={ground}>{content}</OnPicture> : content}
        <ClosePicture style={ground ? styles.close : styles.closeBelow} onPress={close} />
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {justifyContent: isHdMode() ? 'center' : 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    title: {
      marginTop: scaleSize(52, 64),
      fontSize: scaleSize(24, 30),
      lineHeight: scaleSize(32, 40),
      color: '#fff3b0',
      textAlign: 'center',
    },
    /** Over the upper right corner of the ground. */
    close: {position: 'absolute', right: scaleSize(8, -14), top: scaleSize(-34, -20)},
    closeBelow: {alignSelf: 'center', marginTop: scaleSize(14), marginBottom: scaleSize(20)},
  });
