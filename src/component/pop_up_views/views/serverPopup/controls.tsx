import React from 'react';
import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {serverStyle} from '#/component/server/serverStyle';
import {TouchableScale} from '#/component/TouchableScale';
import type {PopupButton} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import type {Popup} from './readPopup';

type Control = {scale: (length: number) => number; onPress: () => void};

/** An invisible touch area over the button in the picture. Without `rect` it covers the whole parent. */
export function ClickArea({rect, label, scale, onPress}: Control & {rect: Popup['rect']; label: string}) {
  return (
    <TouchableScale
      accessibilityLabel={label}
      activeOpacity={0.8}
      style={rect ? [styles.area, serverStyle(rect, {scale})] : StyleSheet.absoluteFill}
      onPress={onPress}
    />
  );
}

/** The round cross under a popup. The button's style places it, and its width is the side of the cross. */
export function CircleClose({button, scale, onPress}: Control & {button?: PopupButton}) {
  const style = serverStyle(button?.style, {scale});
  const side = typeof style.width === 'number' ? style.width : scale(38);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={byLang('关闭', 'Close')}
      activeOpacity={1}
      style={[styles.close, {bottom: scale(-15)}, style]}
      onPress={onPress}
    >
      <Image source={Images.COMPONENT.CIRCLE_CLOSE.source} style={{width: side, height: side}} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  area: {position: 'absolute'},
  close: {alignSelf: 'center'},
});
