import React, {useEffect, useImperativeHandle, useRef, type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

/** Duration of one swing, in ms, and how far it turns the ring, in degrees. */
const SWING = 1500;
const REACH = 270;

type Props = {
  visible: boolean;
  /** For the hardware back key, while the card is shown. */
  onClose(): void;
  ref?: Ref<{startAnim(): void; stopAnim(): void}>;
};

/** Covers a login page while the account's data is loaded. The ring swings on until `stopAnim`, even while hidden. */
export function SyncLoading({visible, onClose, ref}: Props) {
  const angle = useSharedValue(0);
  const isSwinging = useRef(false);
  const animation = useRef({
    startAnim() {
      if (isSwinging.current) return;
      isSwinging.current = true;
      angle.value = 0;
      angle.value = withRepeat(withTiming(REACH, {duration: SWING, easing: Easing.inOut(Easing.ease)}), -1, true);
    },
    stopAnim() {
      isSwinging.current = false;
      cancelAnimation(angle);
    },
  });
  useImperativeHandle(ref, () => animation.current, []);

  useEffect(() => {
    const {startAnim, stopAnim} = animation.current;
    startAnim();
    return stopAnim;
  }, []);
  // Every render of a visible card restarts a stopped ring.
  useEffect(() => {
    if (visible) animation.current.startAnim();
  });

  const turned = useAnimatedStyle(() => ({transform: [{rotateZ: `${angle.value}deg`}]}));
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible={visible} onRequestClose={onClose}>
      <View accessibilityLiveRegion="polite" style={styles.card}>
        <View>
          <Image source={pictures.ring_loading_rabbit.source} style={styles.picture} />
          <Animated.View style={[styles.ring, turned]}>
            <Image source={Images.LOGIN.RING_LOADING.source} style={styles.picture} />
          </Animated.View>
        </View>
        <H14 style={styles.text}>{Strings.login_sync_data}</H14>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: unit(160),
      height: unit(160),
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(12),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    picture: {width: unit(72), height: unit(72)},
    ring: {position: 'absolute'},
    text: {color: colors.mute},
  });
