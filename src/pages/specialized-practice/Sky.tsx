import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {isHdMode, scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {StarGround} from '#/pages/error-tracker/StarGround';
import {pictures} from '#/resource/generated';

/** Stars behind the whole page, and floating things in its corners. */
export function Sky() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  return (
    <StarGround>
      <Image source={pictures.drill_planet.source} style={styles.planet} />
      <Image source={(isHd ? pictures.drill_left_hd : pictures.drill_left).source} style={styles.left} />
      <Image source={(isHd ? pictures.drill_right_hd : pictures.drill_right).source} style={styles.right} />
    </StarGround>
  );
}

function makeStyles() {
  const size = ({width, height}: {width: number; height: number}, part: number) => ({
    position: 'absolute' as const,
    width: scaleSize(width) * part,
    height: scaleSize(height) * part,
  });
  const isHd = isHdMode();
  return StyleSheet.create({
    planet: {...size(pictures.drill_planet, isHd ? 1 : 0.75), top: scaleSize(24, 4), right: scaleSize(-8, 20)},
    left: {...size(pictures.drill_left, 0.8), bottom: 0, left: 0},
    right: {...size(pictures.drill_right, 0.8), bottom: 0, right: 0},
  });
}
