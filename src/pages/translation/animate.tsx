import {range} from 'es-toolkit';
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H30} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Keyframes} from '#/component/Keyframes';
import {FadeInView} from './FadeInView';
import {usePassed} from './usePassed';

const circles = [
  {duration: 900, backgroundColor: 'rgb(125,255,230)'},
  {duration: 1250, backgroundColor: 'rgb(150,204,255)'},
  {duration: 1600, backgroundColor: 'rgb(201,190,255)'},
];

const PERCENT_A_COUNT = 4;
const counts = range(1, 100 / PERCENT_A_COUNT + 1).map(count => count * 120);
const POP_IN = {delay: 3100, duration: 400};
const moments = [...counts, POP_IN.delay + POP_IN.duration];

const popIn = [{transform: [{scale: 0}]}, {transform: [{scale: 1}]}];
const tickEntry = [
  {at: 0, opacity: 0.6, transform: [{scale: 0.6}]},
  {at: 0.8, opacity: 0.8, transform: [{scale: 1.3}]},
  {at: 1, opacity: 1, transform: [{scale: 1}]},
];

/** Three circles wobble around a number that counts to 100, and then stop around a tick. */
export const TranslationAnimate = memo(function TranslationAnimate({isLandscape}: {isLandscape: boolean}) {
  const scale = isLandscape ? scaleSize_landscape : scaleSize_portrait;
  const styles = useStyleSheet(isLandscape ? makeLandscapeStyles : makePortraitStyles);
  const passed = usePassed(moments);
  const Digits = isLandscape ? H16 : H30;
  return (
    <View style={styles.box}>
      {circles.map(({duration, backgroundColor}) => (
        <React.Fragment key={duration}>
          <FadeInView duration={duration} style={styles.layer}>
            <View style={[styles.circle, {backgroundColor}]} />
          </FadeInView>
          <Keyframes {...POP_IN} frames={popIn} style={styles.layer}>
            <View style={[styles.circle, {backgroundColor}]} />
          </Keyframes>
        </React.Fragment>
      ))}
      <View style={styles.disc}>
        {passed > counts.length ? (
          <Keyframes frames={tickEntry} duration={500} easing="linear">
            <Glyph name="tick" size={scale(isLandscape ? 51 : 34)} color={colors.lilac} />
          </Keyframes>
        ) : (
          <Digits style={styles.digits}>{Math.max(1, passed) * PERCENT_A_COUNT}</Digits>
        )}
      </View>
    </View>
  );
});

const makePortraitStyles = () => stylesFor(scaleSize_portrait);
const makeLandscapeStyles = () => stylesFor(scaleSize_landscape);

function stylesFor(scale: (length: number) => number) {
  const round = (size: number) => ({width: scale(size), height: scale(size), borderRadius: scale(size / 2)});
  const centred = {alignItems: 'center', justifyContent: 'center'} as const;
  return StyleSheet.create({
    box: {...round(110), ...centred},
    layer: {...StyleSheet.absoluteFill, ...centred},
    circle: {...round(100), opacity: 0.8},
    disc: {...round(90), ...centred, backgroundColor: colors.white, boxShadow: '0 0 10px rgba(143, 120, 251, 0.36)'},
    digits: {color: colors.violet},
  });
}
