/*
 * Draws one level as a raised button with its number, up to three stars and, where asked, a
 * bobbing rabbit above it. Progress is judged elsewhere and comes in as props. The colours follow
 * `isOpen` while a press depends on `onPress` alone, so a grey button can still start its level.
 */
import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {bob, Keyframes} from '#/component/Keyframes';
import {ZIndexedButton} from '#/component/ZIndexedButton';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {DetailText, makeSheets, unitOf, type Design} from './design';

/**
 * `face` fills the button and `base` the layer shifted 3 units down behind it, whose visible edge
 * gives the button its depth.
 */
const OPEN = {face: 'rgb(87, 163, 255)', base: 'rgb(64, 136, 254)'};
const LOCKED = {face: 'rgb(241, 241, 241)', base: 'rgb(234, 234, 234)'};

type Props = {
  level: number;
  isOpen: boolean;
  /** The next one to play: the rabbit stands over it. */
  isCurrent: boolean;
  /** Undefined shows no stars at all. */
  stars: number | undefined;
  /** None for a level that may not be started. */
  onPress: ((level: number) => void) | undefined;
};

/**
 * `memo` compares props by identity, so a parent has to pass a stable `onPress`; that is why the
 * handler receives the level instead of being made for each one. With 2 stars, places 0 and 1 are
 * lit and place 2 is empty. A value of 0 shows three empty stars, unlike undefined.
 */
export const LevelButton = memo(function LevelButton({isHd, level, isOpen, isCurrent, stars, onPress}: Props & Design) {
  const styles = useSheet(isHd);
  const {face, base} = isOpen ? OPEN : LOCKED;
  // In landscape each fourth cell drops its right margin, so a row measures 4 × 60 + 3 × 20 = 300
  // units. The 4 must match the number of columns in the list.
  return (
    <View style={[styles.cell, isHd && level % 4 === 0 && styles.lastInRow]}>
      <ZIndexedButton
        accessibilityLabel={byLang(`第${level}关`, `Level ${level}`)}
        style={[styles.button, {backgroundColor: face}]}
        background={{backgroundColor: base, translateY: unitOf(isHd)(3)}}
        onPress={onPress && (() => onPress(level))}
      >
        <DetailText isHd={isHd} size={24} hdSize={25} style={styles.number}>
          {level}
        </DetailText>
        {stars !== undefined && (
          <View style={styles.stars}>
            {[0, 1, 2].map(place => (
              <Image
                key={place}
                testID={place < stars ? 'star' : undefined}
                source={(place < stars ? Images.GAME.STAR_LIGHT : Images.GAME.STAR_EMPTY).source}
                style={[styles.star, place === 1 && styles.middleStar]}
              />
            ))}
          </View>
        )}
      </ZIndexedButton>
      {isCurrent && (
        <Keyframes frames={bob(unitOf(isHd)(5))} duration={400} loop="alternate" style={styles.marker}>
          <Image testID="marker" source={Images.GAME.RABBIT_INDEX.source} style={styles.rabbit} />
        </Keyframes>
      )}
    </View>
  );
});

/**
 * Cells are 80 units high in both designs, and the list calculates its scroll positions from that
 * height. The marker rises out of its cell and takes no touches, so it doesn't block a button
 * beneath it.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    cell: isHd
      ? {width: unit(60), height: unit(80), marginRight: unit(20), alignItems: 'center'}
      : {width: unit(80), height: unit(80), alignItems: 'center'},
    lastInRow: {marginRight: 0},
    button: {
      width: unit(60),
      height: unit(60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(20),
    },
    number: {color: colors.white},
    stars: {
      position: 'absolute',
      bottom: unit(4),
      flexDirection: 'row',
      justifyContent: 'space-between',
      width: unit(46),
      height: unit(17),
    },
    star: {width: unit(13), height: unit(12)},
    middleStar: {alignSelf: 'center'},
    marker: {position: 'absolute', top: unit(-35), pointerEvents: 'none'},
    rabbit: {width: unit(35), height: unit(43)},
  }),
);
