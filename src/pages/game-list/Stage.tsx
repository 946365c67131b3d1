import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {pictures} from '#/resource/generated';

/** In the order of the pages. The arena's players are in its own picture. */
const hosts = [pictures.game_host_1, pictures.game_host_2, pictures.game_host_3];

/** Lights and floor behind a category's cards in HD, with a friend at each side. */
export function Stage({index, top}: {index: number; top: number}) {
  const styles = useStyleSheet(makeStyles);
  const host = hosts[index];
  return (
    <View aria-hidden style={[styles.stage, {top}]}>
      <Image
        source={pictures.tournament_stage.source}
        resizeMode="stretch"
        tintColor={colors.white}
        style={styles.hall}
      />
      {host && (
        <>
          <Image source={host.source} style={styles.host} />
          <Image source={pictures.novice_rabbit_cheering.source} style={styles.rabbit} />
        </>
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    stage: {
      ...StyleSheet.absoluteFill,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
      pointerEvents: 'none',
    },
    hall: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    host: {width: scaleSize(172), height: scaleSize(220), marginLeft: scaleSize(50), marginBottom: scaleSize(30)},
    rabbit: {width: scaleSize(150), height: scaleSize(210), marginRight: scaleSize(50), marginBottom: scaleSize(30)},
  });
