import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {ScaleAnimationContainer} from '#/component/AnimationContainer';
import {FingerClickLottie} from '#/component/FingerClickLottie';
import type {TouchableScaleProps} from '#/component/TouchableScale';
import {useTimeout} from '#/hooks/useTimeout';
import {useAppSelector} from '#/state/AppStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** The card is only animated while it is visible, to save frames. */
const useIsSeen = () => useAppSelector(({util}) => util.currentLessonInViewport === 0);

/** The card of the current lesson. */
export const CurrentCard = (props: TouchableScaleProps) => (
  <ScaleAnimationContainer {...props} animating={useIsSeen()} />
);

/** In ms; late enough not to slow down the first render of the home. */
const FINGER_DELAY = 1500;

function Finger() {
  const styles = useStyleSheet(makeStyles);
  const isSeen = useIsSeen();
  const [isDue, setDue] = useState(false);
  useTimeout(() => setDue(true), FINGER_DELAY);
  return (
    isSeen &&
    isDue && (
      <View testID="finger-guide" style={styles.finger}>
        <FingerClickLottie />
      </View>
    )
  );
}

/** The current card of the very first lesson, with a finger on it until the kid has tapped it. */
export function FirstCard({children, onPress, ...props}: TouchableScaleProps) {
  const [isTapped, setTapped] = useState(false);
  const hasFinger = !isTapped && !LocalStorageHelper.finishedVipFingerLottie;
  function press() {
    if (hasFinger) {
      setTapped(true);
      LocalStorageHelper.finishedVipFingerLottie = true;
    }
    onPress?.();
  }
  return (
    <CurrentCard {...props} onPress={press}>
      {children}
      {hasFinger && <Finger />}
    </CurrentCard>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    finger: {
      position: 'absolute',
      right: 0,
      bottom: scaleSize_portrait(-16),
      width: scaleSize_portrait(100),
      height: scaleSize_portrait(100),
      pointerEvents: 'none',
    },
  });
