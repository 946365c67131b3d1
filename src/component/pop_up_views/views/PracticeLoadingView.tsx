import React, {useEffect, useState} from 'react';
import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {isNotchScreen, isPad, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H17} from '#/component';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {useTimeout} from '#/hooks/useTimeout';
import {usePracticeLoadingProgress} from '#/managers/PracticeLoadingManager';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

interface Props {
  /** Leaves the game. */
  hide(): void;
}

/** Start and step in percent, and the time between two steps in ms. */
const START = 10;
const STEP = 4;
const PERIOD = 200;
/** The steps stop below this value. Only reports of the game can reach it. */
const END = 99;
/** Time until the kid gets a button to leave, in ms. */
const LATE_AFTER = 20_000;

const {PRACTICE_LOADING: images} = Images;

/** Increases in steps, and jumps to the reported progress if that is higher. */
function useDisplayedProgress(isRunning: boolean) {
  const reported = usePracticeLoadingProgress();
  const [seen, setSeen] = useState(reported);
  const [displayed, setDisplayed] = useState(START);
  const [start, setStart] = useState(START);
  if (reported !== seen) {
    setSeen(reported);
    if (reported > displayed) {
      setStart(reported);
      setDisplayed(reported);
    }
  }
  useEffect(() => {
    if (!isRunning) return undefined;
    let value = start;
    const timer = setInterval(() => {
      value += STEP;
      if (value < END) setDisplayed(value);
      else clearInterval(timer);
    }, PERIOD);
    return () => clearInterval(timer);
  }, [start, isRunning]);
  return displayed;
}

/** Whether the game takes too long. */
function useIsLate(isRunning: boolean) {
  const [isLate, setLate] = useState(false);
  useTimeout(() => setLate(true), isRunning ? LATE_AFTER : null);
  return isLate && isRunning;
}

function background() {
  if (isPad) return images.BG_IPAD;
  return isNotchScreen() ? images.BG_IX : images.BG_IP;
}

/** Covers a practice game while it loads. */
export function PracticeLoadingView({hide}: Props) {
  const [isRunning, setRunning] = useState(true);
  const progress = useDisplayedProgress(isRunning);
  const isLate = useIsLate(isRunning);
  const styles = useStyleSheet(makeStyles);
  if (progress >= 100) return null;

  const words = StoreManager.getInstance().isChinese() ? images.LOADING_TEXT : images.LOADING_TEXT_EN;
  // The centre of the bubble is above the end of the bar.
  const way = progress === START ? 0 : 2.19 * progress - 19;
  return (
    <ImageBackground source={background().source} resizeMode="cover" style={styles.layer}>
      <View style={styles.column}>
        <Image source={images.READING_RABBIT.source} style={sizeOf(images.READING_RABBIT)} />
        <View style={styles.block}>
          <View style={[fixed.bubble, {transform: [{translateX: way}]}]}>
            <Image source={images.PERCENT_CIRCLE.source} style={StyleSheet.absoluteFill} />
            <HBase style={fixed.percent}>{progress}%</HBase>
          </View>
          <ImageProgressBar
            progress={progress}
            height={24}
            width={223}
            borderWidth={3}
            progressColor="rgb(255, 228, 0)"
            progressBarColor="rgb(249, 247, 186)"
          />
        </View>
        <Image source={words.source} style={sizeOf(words)} />
      </View>
      {isLate && (
        <View style={styles.cover}>
          <View style={styles.card}>
            <H15 numberOfLines={2} style={styles.message}>
              {Strings.net_error_fetch}
            </H15>
            <MainButton
              height={40}
              style={styles.button}
              label={<H17 style={styles.label}>{Strings.warn_back}</H17>}
              onPress={() => {
                setRunning(false);
                hide();
              }}
            />
          </View>
        </View>
      )}
    </ImageBackground>
  );
}

export const PracticeLoadingViewFunc = (hide: () => void) => <PracticeLoadingView hide={hide} />;

const sizeOf = ({width, height}: {width: number; height: number}) => ({width, height});

/** Progress and its pictures have the same size on all screens. */
const fixed = StyleSheet.create({
  bubble: {position: 'absolute', top: 0, left: 0, width: 38, height: 41, alignItems: 'center'},
  percent: {marginTop: 12, fontSize: 13, lineHeight: 13, color: colors.white},
});

const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
    column: {alignItems: 'center', marginBottom: 2 * scaleSize_portrait(isPad ? 150 : 80)},
    block: {marginTop: scaleSize_portrait(10), marginBottom: 14, paddingTop: 41},
    cover: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.7)',
    },
    card: {
      width: scaleSize_portrait(285),
      height: scaleSize_portrait(192),
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: scaleSize_portrait(50),
      paddingBottom: scaleSize_portrait(20),
      paddingHorizontal: scaleSize_portrait(20),
      borderRadius: scaleSize_portrait(20),
      backgroundColor: colors.white,
    },
    message: {textAlign: 'center', color: colors.ink},
    button: {width: scaleSize_portrait(205)},
    label: {color: colors.ink},
  });
