/*
 * Draws a Lottie animation with a progress bar whose caption repeats the percentage. A flag for
 * tests chooses the animation, the size of its box and the look of the bar together, while a
 * game's animation depends on orientation and language. The props of the picture are kept apart
 * from progress and note, so the memoised picture is not rendered again each time the bar
 * advances.
 */
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_landscape, scaleSize_portrait} from '#/common/ScreenUtils';
import {H16, H40} from '#/component';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {StoreManager} from '#/managers/StoreManager';
import {motions} from '#/resource/generated';
import {LottieView} from './LottieView';

interface PictureProps {
  /** A unit test, not a game of the catalogue. */
  isTest: boolean;
  isLandscape: boolean;
  title: string;
}
interface Props extends PictureProps {
  /** Percent. */
  progress: number;
  note: string;
}

function startUpMotion(isLandscape: boolean) {
  const isChinese = StoreManager.getInstance().isChinese();
  if (isLandscape) return isChinese ? motions.startUpLandscapeZh : motions.startUpLandscapeEn;
  return isChinese ? motions.startUpZh : motions.startUpEn;
}

const Picture = memo(function Picture({isTest, isLandscape, title}: PictureProps) {
  // A game in portrait gets 319 × 285 units with 250 free below, in landscape 319 × 264 with 120.
  // A test's bar follows the picture in the layout, so it needs no such margin.
  const box = {
    width: scaleSize_portrait(isTest ? 405 : 319),
    height: scaleSize_portrait(isLandscape ? 264 : 285),
    // Leaves space for the bar below.
    marginBottom: isTest ? 0 : scaleSize_portrait(isLandscape ? 120 : 250),
  };
  return (
    <View style={[styles.box, box]}>
      <LottieView
        autoPlay
        loop={isTest}
        source={isTest ? motions.calculateTest : startUpMotion(isLandscape)}
        style={[StyleSheet.absoluteFill, isTest && {top: scaleSize_portrait(20), transform: [{scale: 0.75}]}]}
      />
      {Boolean(title) && <H40>{title}</H40>}
    </View>
  );
});

/**
 * Design units, scaled at render. The game entry names no track colour, so the default of
 * ImageProgressBar applies.
 */
const bars = {
  game: {width: 318, height: 14, gap: 16, colours: {progressColor: 'rgb(45,192,140)'}},
  test: {
    width: 180,
    height: 15,
    gap: 10,
    colours: {progressColor: 'rgb(255,201,38)', progressBarColor: 'rgba(255,201,38, 0.2)'},
  },
};

/** The loading progress of a game that has no steps to show. */
export function GameProgress({progress, note, ...picture}: Props) {
  // The rest object holds just the three picture props. Adding progress or note to it would defeat
  // the memo of Picture.
  const {isTest, isLandscape} = picture;
  const {width, height, gap, colours} = bars[isTest ? 'test' : 'game'];
  // Used for games only, whose bar is positioned absolutely.
  const bottom = isLandscape || isHdMode() ? scaleSize_landscape(30) : scaleSize_portrait(70);
  return (
    <>
      <Picture {...picture} />
      <View style={[styles.progress, {gap: scaleSize_portrait(gap)}, !isTest && {position: 'absolute', bottom}]}>
        <ImageProgressBar
          progress={progress}
          width={scaleSize_portrait(width)}
          height={scaleSize_portrait(height)}
          {...colours}
        />
        <H16 style={styles.note}>{`${note} (${progress}%)`}</H16>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // On short screens the picture shrinks.
  box: {flexShrink: 1, alignItems: 'center'},
  progress: {alignItems: 'center'},
  note: {color: 'rgb(153,153,153)'},
});
