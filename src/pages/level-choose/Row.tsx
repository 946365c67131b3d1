import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';

type Props = {text1?: string; text2?: string; text3?: string};

/** A row of the table of units. A cell without a text shows the name of its column. */
export function Row({text1, text2, text3}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isHead = !text1 && !text2 && !text3;
  const text = [styles.text, isHead && styles.headText];
  return (
    <View style={[styles.row, isHead ? styles.head : styles.unit]}>
      <HBase numberOfLines={1} style={[styles.first, text]}>
        {text1 || Strings.levelChooseUnit}
      </HBase>
      <HBase numberOfLines={2} style={[styles.middle, text]}>
        {text2 || Strings.levelChooseContent}
      </HBase>
      <HBase numberOfLines={1} style={[styles.last, text]}>
        {text3 || Strings.levelChooseLessonCount}
      </HBase>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {height: scaleSize(40), flexDirection: 'row', alignItems: 'center'},
    head: {backgroundColor: '#2470d4'},
    unit: {backgroundColor: colors.white, borderTopWidth: 1, borderTopColor: colors.cloud},
    text: {fontSize: scaleSize(12), lineHeight: scaleSize(15), textAlign: 'center'},
    headText: {color: colors.white},
    first: {width: scaleSize(85, 140), color: '#2470d4'},
    middle: {flex: 1, color: colors.ink},
    last: {width: scaleSize(80, 130), color: colors.mute},
  });
