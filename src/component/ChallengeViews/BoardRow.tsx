/*
 * Draws a player's place, picture, name and score in one row, for portrait or landscape. The
 * orientation picks a table of measures and the scale function that belongs to it, and
 * `makeStyles` turns either pair into the same set of styles. `rowHeight` reads the same tables,
 * so a list that calculates with it agrees with the rendered rows. The row is memoised, which
 * helps only if the caller keeps passing the same `onPress`.
 */
import React, {memo} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {Images} from '#/resource/Images';
import {headPicture} from '#/utils/headPicture';

const {RANK1, RANK2, RANK3} = Images.CHALLENGE;
const medals = [RANK1, RANK2, RANK3];

/**
 * Lengths before scaling. `makeStyles` takes its type from this table, so the landscape one needs
 * the same keys.
 */
const portrait = {height: 50, place: 52, medal: 26, avatar: 30, gap: 10, font: 15, small: 13, end: 18};
const landscape = {height: 60, place: 66, medal: 30, avatar: 40, gap: 14, font: 20, small: 17, end: 28};

/** Height of a row, in points. */
export const rowHeight = (isLandscape: boolean) =>
  isLandscape ? scaleSize_landscape(landscape.height) : scaleSize_portrait(portrait.height);

interface Props {
  /** Undefined for a player without a place. */
  place?: number;
  nickname: string;
  /** Undefined removes the picture; "" shows only its background. */
  headimgurl?: string;
  /**
   * A number gets the full font size; a string is treated as a note, smaller and muted.
   */
  score: number | string;
  /**
   * Turns the score red, and a note too, because this style comes last.
   */
  isBest: boolean;
  isOwn?: boolean;
  isLandscape?: boolean;
  /**
   * Without it the row is disabled and has no button role.
   */
  onPress?: () => void;
}

/** One player of a board. */
export const BoardRow = memo(function BoardRow({
  place,
  nickname,
  headimgurl,
  score,
  isBest,
  isOwn = false,
  isLandscape = false,
  onPress,
}: Props) {
  const styles = useStyleSheet(isLandscape ? landscapeStyles : portraitStyles);
  // Places 1 to 3 pick the medals at index 0 to 2. Place 4 finds none and shows its number, and a
  // missing place shows "-".
  const medal = place && medals[place - 1];
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      style={[styles.row, isOwn ? styles.own : styles.other]}
      onPress={onPress}
    >
      <View style={styles.place}>
        {medal ? (
          <Image source={medal.source} accessibilityLabel={String(place)} style={styles.medal} />
        ) : (
          <HBase style={styles.number}>{place ?? '-'}</HBase>
        )}
      </View>
      {headimgurl !== undefined && (
        <View style={styles.avatar}>
          {headimgurl !== '' && <Image source={{uri: headPicture(headimgurl)}} style={styles.head} />}
        </View>
      )}
      <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
        {nickname}
      </HBase>
      <HBase style={[typeof score === 'string' ? styles.note : styles.score, isBest && styles.best]}>{score}</HBase>
    </Pressable>
  );
});

/**
 * The first medal's proportions set the box for all three. The avatar's radius is half its side,
 * which makes it a circle.
 */
function makeStyles(unit: typeof portrait, scale: (length: number) => number) {
  // The line height is taken before scaling: a font of 15 gives 20.25, one of 20 gives 27.
  const line = {fontSize: scale(unit.font), lineHeight: scale(unit.font * 1.35)};
  return StyleSheet.create({
    row: {height: scale(unit.height), flexDirection: 'row', alignItems: 'center', paddingRight: scale(unit.end)},
    other: {backgroundColor: colors.white},
    own: {backgroundColor: '#fff3c4'},
    place: {width: scale(unit.place), alignItems: 'center'},
    medal: {width: scale(unit.medal), height: scale((unit.medal * RANK1.height) / RANK1.width)},
    number: {...line, color: colors.mute},
    avatar: {
      width: scale(unit.avatar),
      height: scale(unit.avatar),
      marginRight: scale(unit.gap),
      borderRadius: scale(unit.avatar / 2),
      overflow: 'hidden',
      backgroundColor: 'rgb(255, 181, 37)',
    },
    head: {width: '100%', height: '100%'},
    name: {...line, flex: 1, color: colors.ink},
    score: {...line, marginLeft: scale(unit.gap), color: colors.ink},
    note: {
      fontSize: scale(unit.small),
      lineHeight: scale(unit.small * 1.35),
      marginLeft: scale(unit.gap),
      color: colors.mute,
    },
    best: {color: colors.red},
  });
}
/**
 * Defined once per module, so the style hook receives the same function on each render in one
 * orientation.
 */
const portraitStyles = () => makeStyles(portrait, scaleSize_portrait);
const landscapeStyles = () => makeStyles(landscape, scaleSize_landscape);
