/*
 * Shows a pulsing picture with a label below it, both inside one pressable area. The caller
 * supplies `disabled` and `onPress`, while the component itself tracks whether a finger is down
 * and swaps two stacked pictures by opacity.
 */
import React, {useState} from 'react';
import {Pressable, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {Keyframes} from '#/component/Keyframes';
import {Slide} from '#/component/SpineStage/SlideIn';
import {HBase} from '#/component/StyledText/HBase';
import type {GreetingAction} from '#/data/types/popup';
import {GREETING_PACK} from '#/managers/GreetPopupListManager';

/**
 * Two frames are enough because the loop alternates: the picture grows by 5 % and shrinks again.
 */
const PULSE = [1, 1.05].map(scale => ({transform: [{scale}]}));
/**
 * Joined without a separator, as `Voices` does for the pack's sounds.
 */
const inPack = (picture: string) => ({local: GREETING_PACK + picture, remote_url: ''});

type Props = {action: GreetingAction; disabled: boolean; onPress: () => void};

/**
 * `image1` is the picture at rest and `image` the one during a press.
 */
export function ActionButton({action: {description, image, image1}, ...press}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Reset by `onPressOut`, which also comes when the finger slides off and no press follows.
  const [isPressed, setPressed] = useState(false);
  return (
    <Pressable
      {...press}
      accessibilityRole="button"
      accessibilityLabel={description}
      style={styles.button}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
    >
      <Keyframes frames={PULSE} duration={500} delay={Slide.start} loop="alternate" easing="linear" style={styles.disc}>
        {/* Both pictures stay mounted: one that loaded only on the press would flicker. */}
        <ResourceImage source={inPack(image1)} style={[styles.picture, isPressed && styles.hidden]} />
        <ResourceImage source={inPack(image)} style={[styles.picture, !isPressed && styles.hidden]} />
      </Keyframes>
      <HBase numberOfLines={1} style={styles.label}>
        {description}
      </HBase>
    </Pressable>
  );
}

/**
 * `disc` needs its own size, because the absolute pictures inside give it none.
 */
const makeStyles = () =>
  StyleSheet.create({
    button: {width: scaleSize(75), alignItems: 'center', gap: scaleSize(6)},
    disc: {width: scaleSize(75), height: scaleSize(75)},
    picture: {position: 'absolute', width: '100%', height: '100%'},
    hidden: {opacity: 0},
    label: {fontSize: scaleSize(15), lineHeight: scaleSize(20), color: colors.white},
  });
