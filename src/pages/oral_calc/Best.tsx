import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {byLang} from '#/utils';

/** The highest number of right answers in one play. */
export function Best({right}: {right: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <HBase numberOfLines={1} style={styles.line}>
      {byLang('我的记录：', 'My record: ')}
      <HBase style={[styles.count, right === 0 && styles.none]}>{right}</HBase>
      {byLang('题', ' right')}
    </HBase>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    line: {fontSize: scaleSize(13, 18), lineHeight: scaleSize(20, 28), color: colors.mute},
    count: {fontSize: scaleSize(15, 21), color: colors.orange},
    none: {color: 'rgba(255, 150, 47, 0.4)'},
  });
