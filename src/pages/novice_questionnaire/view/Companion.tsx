import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';

const swaying: Keyframe[] = [{transform: [{rotate: '-2deg'}]}, {transform: [{rotate: '2deg'}]}];
const hopping: Keyframe[] = [0, -14, 0, -6, 0].map(translateY => ({transform: [{translateY}]}));

/** A character in the meadow that waves, and jumps for joy at each new answer. */
export function Companion({who, answer}: {who: 'rabbit' | 'red'; answer?: string}) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const {source} = pictures[`novice_${who}_${answer ? 'cheering' : 'waving'}`];
  // On a tablet with a narrow window, the bush behind is smaller too.
  const scale = useHdMode() ? Math.min(1, width / scaleSize(1229)) : 1;
  return (
    <View aria-hidden style={[styles.place, {transform: [{scale}]}]}>
      <Keyframes key={answer} frames={hopping} duration={600}>
        <Keyframes frames={swaying} duration={1400} loop="alternate" style={styles.feet}>
          <Image source={source} fadeDuration={0} style={styles.picture} />
        </Keyframes>
      </Keyframes>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    place: {
      position: 'absolute',
      left: scaleSize(2, 96),
      bottom: scaleSize(26, 44),
      transformOrigin: 'bottom left',
      pointerEvents: 'none',
    },
    feet: {transformOrigin: 'bottom'},
    picture: {width: scaleSize(60, 180), height: scaleSize(84, 252)},
  });
