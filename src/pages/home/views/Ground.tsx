import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useDimensions} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

function Scenery({picture, edge}: {picture: typeof pictures.home_sky; edge: 'top' | 'bottom'}) {
  const {width} = useDimensions();
  const height = (width * picture.height) / picture.width;
  return <Image source={picture.source} style={{position: 'absolute', [edge]: 0, width, height}} />;
}

/** Fills its parent with the night sky, and with the hills below it unless it is `skyOnly`. */
export const Ground = memo(function Ground({skyOnly = false}: {skyOnly?: boolean}) {
  return (
    <View style={styles.ground}>
      <Scenery picture={pictures.home_sky} edge="top" />
      {!skyOnly && <Scenery picture={pictures.home_hills} edge="bottom" />}
    </View>
  );
});

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: '#523cb9'},
});
