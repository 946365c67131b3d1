import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import type {ChapterTestInfo} from '#/data/types/practice';
import {Crowns} from '#/pages/chapter-test-report/Crowns';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

const praise = (stars: number) =>
  stars < 3
    ? byLang('继续加油，相信你会更好！', 'Practice makes progress!')
    : byLang('出色的表现！', 'Congratulations!');

/** The best result so far. */
export function Result({test}: {test: ChapterTestInfo}) {
  const styles = useStyleSheet(makeStyles);
  const stars = test.starNum ?? 0;
  const figures = `${test.right ?? 0}/${test.play_count ?? 0}`;
  return (
    <View style={styles.column}>
      <Crowns stars={stars} width={scaleSize(50, 68)} />
      <HBase style={styles.score}>
        {test.score ?? 0}
        <HBase style={styles.unit}>{byLang(Strings.score, '')}</HBase>
      </HBase>
      <HBase style={styles.line}>{byLang(`答对：${figures}题`, `Correct answers: ${figures}`)}</HBase>
      <HBase style={[styles.line, styles.praise]}>{praise(stars)}</HBase>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center', marginTop: scaleSize(-44, -58)},
    score: {marginTop: scaleSize(2), fontSize: scaleSize(38, 54), lineHeight: scaleSize(46, 64), color: colors.orange},
    unit: {fontSize: scaleSize(16, 22), color: colors.orange},
    line: {fontSize: scaleSize(15, 21), lineHeight: scaleSize(22, 30), color: colors.body},
    praise: {marginBottom: scaleSize(10, 16), color: colors.mute},
  });
