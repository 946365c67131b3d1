import React, {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CarouselBase} from '#/component/CarouselBase';
import {ResourceImage} from '#/component/DefaultImage';
import type {ResourceImageRef} from '#/data/types/resources';

const WIDTH = 339;
const HEIGHT = 140;

/** Carousel of a unit's pictures, with a dot for each. */
export const Banners = memo(function Banners({data}: {data: ResourceImageRef[]}) {
  const styles = useStyleSheet(makeStyles);
  const [current, setCurrent] = useState(0);
  if (data.length === 0) return null;
  return (
    <View>
      <View style={styles.frame}>
        <CarouselBase
          data={data}
          width={scale(WIDTH)}
          height={scale(HEIGHT)}
          // A single picture would slide out and back in.
          loop={data.length > 1}
          autoplayInterval={data.length > 1 ? 5000 : undefined}
          onSettle={setCurrent}
          renderItem={picture => (
            <View style={styles.page}>
              <ResourceImage source={picture} style={StyleSheet.absoluteFill} />
            </View>
          )}
        />
      </View>
      <View style={styles.dots}>
        {data.map((_, index) => (
          <View key={index} style={[styles.dot, index !== current && styles.otherDot]} />
        ))}
      </View>
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    frame: {
      width: '100%',
      height: scale(HEIGHT),
      alignItems: 'center',
      borderRadius: scale(16),
      overflow: 'hidden',
    },
    page: {width: '100%', height: scale(HEIGHT), backgroundColor: colors.cloud},
    dots: {flexDirection: 'row', justifyContent: 'center', gap: scale(5), marginTop: scale(8)},
    dot: {width: scale(10), height: scale(3), borderRadius: scale(1.5), backgroundColor: colors.violet},
    otherDot: {opacity: 0.5},
  });
