import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {KidEntry} from '#/data/types/account';
import {headPicture} from '#/utils/headPicture';

/** A kid's picture beside the name and a note. */
export function KidLine({kid, note, isTicked}: {kid: KidEntry; note?: string; isTicked?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const {nickname, headimgurl} = kid.user_info;
  return (
    <View style={styles.line}>
      <View style={styles.head}>
        {headimgurl && <Image source={{uri: headPicture(headimgurl)}} style={styles.picture} />}
        {isTicked && (
          <View style={styles.tick}>
            <Glyph name="tick" size={scaleSize(14)} color={colors.white} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <HBase numberOfLines={1} style={styles.name}>
          {nickname}
        </HBase>
        {Boolean(note) && (
          <HBase numberOfLines={1} style={styles.note}>
            {note}
          </HBase>
        )}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    line: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSize(14)},
    head: {width: scaleSize(60), height: scaleSize(60), borderRadius: scaleSize(30), backgroundColor: '#ffe59a'},
    picture: {width: '100%', height: '100%', borderRadius: scaleSize(30)},
    tick: {
      position: 'absolute',
      right: scaleSize(-3),
      bottom: scaleSize(-3),
      width: scaleSize(24),
      height: scaleSize(24),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaleSize(2),
      borderRadius: scaleSize(12),
      borderColor: colors.white,
      backgroundColor: colors.green,
    },
    texts: {flex: 1, gap: scaleSize(3)},
    name: {fontSize: scaleSize(18), lineHeight: scaleSize(24), color: colors.ink},
    note: {fontSize: scaleSize(14), lineHeight: scaleSize(19), color: colors.mute},
  });
