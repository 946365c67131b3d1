import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {scaleSize_portrait as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

/** Fills the room beside an upright board where the screen is wide, `bottom` points above the end of its parent. */
export function Fans({bottom = 0}: {bottom?: number}) {
  const styles = useStyleSheet(makeStyles);
  if (!useHdMode()) return null;
  return (
    <>
      <Image source={pictures.board_fans_left.source} style={[styles.fans, {left: 0, bottom}]} />
      <Image source={pictures.board_fans_right.source} style={[styles.fans, {right: 0, bottom}]} />
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({fans: {position: 'absolute', width: scale(320), height: scale(300), pointerEvents: 'none'}});
