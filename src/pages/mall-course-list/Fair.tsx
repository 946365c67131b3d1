import React, {memo} from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {Drawing} from '#/pages/main/Landscape/Drawing';
import {Night} from '#/pages/main/Landscape/Night';
import {pictures} from '#/resource/generated';

/** Behind the mall on tablets: a fair in the night, with a decoration in each corner. */
export const Fair = memo(function Fair() {
  return (
    <Night>
      <Drawing picture={pictures.mall_top_left} style={styles.corner} />
      <Drawing picture={pictures.mall_top_right} style={[styles.corner, styles.right]} />
      <Drawing
        picture={pictures.mall_bottom_left}
        style={[styles.corner, {left: scaleSize(10), bottom: scaleSize(8)}]}
      />
      <Drawing
        picture={pictures.mall_bottom_right}
        style={[styles.corner, {right: scaleSize(30), bottom: scaleSize(10)}]}
      />
    </Night>
  );
});

const styles = StyleSheet.create({corner: {position: 'absolute'}, right: {right: 0}});
