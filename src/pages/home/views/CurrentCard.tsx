import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {ScaleAnimationContainer} from '#/component/AnimationContainer';
import {FingerClickLottie} from '#/component/FingerClickLottie';
import type {TouchableScaleProps} from '#/component/TouchableScale';
import {useTimeout} from '#/hooks/useTimeout';
import {useAppSelector} from '#/state/AppStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** What moves on the card would cost each frame, also while nobody sees it. */
const useIsSeen = () => useAppSelector(({util}) => util.currentLessonInViewport === 0);

/** The lesson to go on with. */
export const CurrentCard = (props: TouchableScaleProps) => (
  <ScaleAnimationContainer {...props} animating={useIsSeen()} />
);

/** In ms: the home shows first, and the animation does not hold it up. */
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

/** The same for the very first lesson: a finger invites to it until the kid has tapped it. */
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
