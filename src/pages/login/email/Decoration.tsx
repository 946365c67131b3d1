import React, {memo} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {bob, Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';

const twinkle: Keyframe[] = [
  {opacity: 0.35, transform: [{scale: 0.7}, {rotate: '-12deg'}]},
  {opacity: 0.9, transform: [{scale: 1}, {rotate: '12deg'}]},
];
const nod: Keyframe[] = [{transform: [{rotate: '-3deg'}]}, {transform: [{rotate: '3deg'}]}];

/** `place` is the position of the centre. */
const balls = [
  {size: 200, colour: '#8a62f7', place: {left: '2%', top: '2%'}},
  {size: 160, colour: '#5f33d0', place: {left: '98%', top: '5%'}},
  {size: 240, colour: 'rgba(255, 255, 255, 0.1)', place: {left: '0%', top: '80%'}},
] as const;
const stars = [
  {size: 18, colour: colors.yellow, place: {left: '66%', top: '6%'}},
  {size: 12, colour: colors.white, place: {left: '38%', top: '4%'}},
  {size: 13, colour: colors.pink, place: {left: '94%', top: '19%'}},
  {size: 15, colour: colors.yellow, place: {left: '7%', top: '46%'}},
  {size: 12, colour: colors.teal, place: {left: '90%', top: '62%'}},
] as const;

/** Floating balls, stars and hills behind the e-mail pages. */
export const Balls = memo(function Balls() {
  return (
    <View style={styles.layer}>
      {balls.map(({size, colour, place}, i) => {
        const width = scaleSize_portrait(size);
        const ball = {width, height: width, margin: -width / 2, borderRadius: width / 2, backgroundColor: colour};
        return (
          <Keyframes
            key={colour}
            frames={bob(width * 0.07)}
            duration={3200 + 700 * i}
            loop="alternate"
            style={[styles.thing, ball, place]}
          />
        );
      })}
      <Image
        source={pictures.phone_login_hills.source}
        resizeMode="cover"
        style={[styles.hills, {height: scaleSize_portrait(150)}]}
      />
      {stars.map(({size, colour, place}, i) => (
        <Keyframes
          key={place.left}
          frames={twinkle}
          duration={1300 + 230 * i}
          loop="alternate"
          style={[styles.thing, place]}
        >
          <Glyph name="star" size={scaleSize_portrait(size)} color={colour} />
        </Keyframes>
      ))}
    </View>
  );
});

/** `size` in units of the portrait design. Both pictures are always mounted, so that switching takes no time. */
export function Robot({size, isShy, style}: {size: number; isShy: boolean; style?: StyleProp<ViewStyle>}) {
  const square = {width: scaleSize_portrait(size), height: scaleSize_portrait(size)};
  return (
    <Keyframes frames={nod} duration={1400} loop="alternate" style={[styles.robot, square, style]}>
      <Image source={pictures.email_robot.source} style={[styles.thing, square, isShy && styles.unseen]} />
      <Image source={pictures.email_robot_shy.source} style={[styles.thing, square, !isShy && styles.unseen]} />
    </Keyframes>
  );
}

/** Looks over the upper edge of its parent view. */
export function PeekingRabbit() {
  const unit = scaleSize_portrait(1);
  const {source, width, height} = pictures.email_rabbit;
  const place = {top: -104 * unit, right: 36 * unit, width: width * unit, height: height * unit};
  return <Image source={source} style={[styles.thing, place]} />;
}

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none'},
  thing: {position: 'absolute'},
  hills: {position: 'absolute', bottom: 0, width: '100%'},
  robot: {transformOrigin: 'bottom', pointerEvents: 'none'},
  unseen: {opacity: 0},
});
