import React from 'react';
import {Image, StyleSheet, TouchableHighlight, View, type ImageStyle, type StyleProp} from 'react-native';
import {scaleSize_portrait as s, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H15} from '#/component';
import {Glyph} from '#/component/Glyph';
import {useCooldown} from '#/hooks/useCooldown';
import type {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';

type Picture = (typeof pictures)[keyof typeof pictures];

export interface ButtonRowItem {
  imgSrc: Picture;
  text: string;
  onPress: () => void;
  /** A few words at the row's end. */
  note?: string;
  noteIcon?: Picture;
  isShowDot?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
  /** In design units. */
  marginBottom?: number;
}

/** The line between two rows of a group. It closes the notch between their round corners. */
function Seam() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.gap}>
      <View style={styles.seam}>
        <View style={styles.line} />
      </View>
    </View>
  );
}

/** A white row that opens a page, and the gap below it. */
export function ButtonRow({
  imgSrc,
  text,
  note,
  noteIcon,
  isShowDot,
  imageStyle,
  marginBottom = 0,
  onPress,
}: ButtonRowItem) {
  const styles = useStyleSheet(makeStyles);
  const {actOnce} = useCooldown();
  return (
    <>
      <TouchableHighlight
        accessibilityRole="button"
        underlayColor={colors.white}
        delayPressIn={0}
        style={[styles.row, {marginBottom: s(marginBottom)}]}
        onPress={() => actOnce(onPress)}
      >
        <View style={styles.content}>
          <Image source={imgSrc.source} style={[styles.picture, imageStyle]} />
          <H15 numberOfLines={1} style={styles.text}>
            {text}
          </H15>
          {noteIcon && (
            <Image
              source={noteIcon.source}
              resizeMode="contain"
              style={[styles.noteIcon, {width: s(noteIcon.width), height: s(noteIcon.height)}]}
            />
          )}
          {note && <H13>{note}</H13>}
          {isShowDot && <Image source={Images.GENERAL.REDDOT.source} style={styles.dot} />}
          <Glyph name="right" size={s(18)} color={colors.line} />
        </View>
      </TouchableHighlight>
      {marginBottom ? <View style={styles.gap} /> : <Seam />}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {height: s(60), borderRadius: s(7), backgroundColor: colors.white},
    content: {flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: s(14)},
    picture: {width: s(26), height: s(26), marginLeft: s(20)},
    text: {flex: 1, marginLeft: s(12), color: colors.ink},
    noteIcon: {marginRight: s(5)},
    dot: {width: s(8), height: s(8), marginHorizontal: s(6)},
    gap: {height: s(1)},
    seam: {
      position: 'absolute',
      top: s(-7),
      left: 0,
      right: 0,
      height: s(15),
      justifyContent: 'center',
      backgroundColor: colors.white,
      pointerEvents: 'none',
    },
    line: {height: s(1), backgroundColor: '#f0f1f5'},
  });
