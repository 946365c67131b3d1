import React, {memo} from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import {Drawing} from './Drawing';
import {Night} from './Night';

const sway: Keyframe[] = [{transform: [{rotate: '-2.5deg'}]}, {transform: [{rotate: '2.5deg'}]}];

const friends = [
  {picture: pictures.strip_frog, left: 192, bottom: 36},
  {picture: pictures.strip_fox, left: 344, bottom: 38},
  {picture: pictures.strip_owl, left: 116, bottom: 14},
  {picture: pictures.strip_lion, left: 420, bottom: 14},
  {picture: pictures.strip_rabbit, left: 268, bottom: 10},
];

/** Behind the strip: the night, and the friends who watch from the hills. */
export const Scenery = memo(function Scenery() {
  return (
    <Night>
      <Drawing picture={pictures.strip_left_top} style={styles.placed} />
      <Drawing picture={pictures.strip_right_top} style={[styles.placed, {right: 0}]} />
      {friends.map(({picture, left, bottom}, i) => (
        <Keyframes
          key={left}
          frames={sway}
          duration={1500 + i * 230}
          loop="alternate"
          style={[styles.friend, {left: scaleSize(left), bottom: scaleSize(bottom)}]}
        >
          <Drawing picture={picture} />
        </Keyframes>
      ))}
    </Night>
  );
});

const styles = StyleSheet.create({
  placed: {position: 'absolute'},
  friend: {position: 'absolute', transformOrigin: 'bottom'},
});
