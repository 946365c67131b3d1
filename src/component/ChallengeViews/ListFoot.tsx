/*
 * Closes a white list with rounded lower corners and an optional line of text, plus a podium
 * picture when the list is empty.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {LIST_END} from './look';

type Props = {isLandscape: boolean; text?: string; isEmpty?: boolean};

/** The end of a board's white list. Below it is free space for the buttons that cover the page. */
export function ListFoot({isLandscape, text, isEmpty = false}: Props) {
  // Both functions are defined once at module level, so the hook gets the same one on every render
  // of an orientation.
  const styles = useStyleSheet(isLandscape ? landscapeStyles : portraitStyles);
  const {source} = pictures.rank_podium;
  return (
    <View style={styles.space}>
      <View style={[styles.end, isEmpty && styles.empty]}>
        {isEmpty && <Image source={source} style={styles.podium} />}
        {text && <HBase style={styles.text}>{text}</HBase>}
      </View>
    </View>
  );
}

/**
 * RankList subtracts LIST_END from its own bottom padding, so the padding here has to keep using
 * that constant. The minimum height of 20 equals the corner radius, which leaves the curve enough
 * room when there is no text.
 */
const makeStyles = (scale: (length: number) => number) =>
  StyleSheet.create({
    space: {paddingBottom: scale(LIST_END)},
    end: {
      minHeight: scale(20),
      alignItems: 'center',
      paddingHorizontal: scale(16),
      borderBottomLeftRadius: scale(20),
      borderBottomRightRadius: scale(20),
      backgroundColor: colors.white,
    },
    empty: {paddingTop: scale(48), paddingBottom: scale(40)},
    podium: {width: scale(200), height: scale(102), marginBottom: scale(16)},
    text: {marginVertical: scale(14), fontSize: scale(13), lineHeight: scale(18), color: colors.mute},
  });
const portraitStyles = () => makeStyles(scaleSize_portrait);
const landscapeStyles = () => makeStyles(scaleSize_landscape);
