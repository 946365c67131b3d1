/*
 * Lays out the page in one row inside the shared frame: back arrow, preview, panel with the
 * levels, forward arrow. It keeps no state; the arrows call `changeGameInfo`, and the new game and
 * direction come back as props for the preview and the panel. Sharing is passed on to the frame,
 * so its button appears here.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_landscape as unit, useStyleSheet} from '#/common/ScreenUtils';
import {Frame} from './Frame';
import type {GameDetailProps} from './types';
import LandscapeSlideFadeImage from './views/LandscapeSlideFadeImage';
import {GameArrow} from './views/SlideFadeImage';
import {LandscapeSlideFadeLevels} from './views/SlideFadeLevels';

/** The preview beside the panel, between two arrows. */
export function LandscapeGameDetail({
  currentPopupInfo,
  currentPopupIndex,
  popupIds,
  isNext,
  changeGameInfo,
  ...props
}: GameDetailProps) {
  const styles = useStyleSheet(makeStyles);
  // Of three games, at index 0 only the back arrow gets `isLast`, and at index 3 - 1 = 2 only the
  // forward one. A single game sets it on both.
  const arrow = (leadsOn: boolean) => (
    <GameArrow
      isHd
      isNext={leadsOn}
      isLast={currentPopupIndex === (leadsOn ? popupIds.length - 1 : 0)}
      onPress={() => changeGameInfo(leadsOn)}
    />
  );
  return (
    <Frame bgAnimatedStyle={props.bgAnimatedStyle} onClosePress={props.onClosePress} onSharePress={props.onSharePress}>
      <View style={styles.row}>
        <View style={styles.arrow}>{arrow(false)}</View>
        <LandscapeSlideFadeImage sources={currentPopupInfo} direction={isNext ? 'next' : 'previous'} />
        <LandscapeSlideFadeLevels
          sources={currentPopupInfo}
          difficultyIndex={props.difficultyIndex}
          changeDifficulty={props.changeDifficulty}
          onPlayLevels={props.onPlayLevels}
          onPlayEndlessOrProgress={props.onPlayEndlessOrProgress}
        />
        <View style={styles.arrow}>{arrow(true)}</View>
      </View>
    </Frame>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', justifyContent: 'center'},
    arrow: {justifyContent: 'center', height: unit(535), marginTop: unit(117), marginHorizontal: unit(36)},
  });
