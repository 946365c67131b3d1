import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {SlideUp} from './SlideUp';

const rules = () =>
  byLang(
    ['1. 错题库中的错题记录来源于课程中出错的题目。', '2. 可以通过“消灭错题”功能进行AI智能纠正训练。'],
    [
      '1. These are the questions you got wrong in your lessons.',
      '2. Tap “Clear my mistakes” to practise them until you get them right.',
    ],
  );

/** What the book is for. */
export function Rule({closeRule}: {closeRule(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <SlideUp onClose={closeRule}>
      <View style={styles.card}>
        <HBase style={styles.title}>{byLang('错题库说明', 'About this page')}</HBase>
        <View style={styles.rules}>
          {rules().map(rule => (
            <HBase key={rule} style={styles.rule}>
              {rule}
            </HBase>
          ))}
        </View>
        <MainButton height={46} style={styles.button} label={Strings.confirm} onPress={closeRule} />
      </View>
    </SlideUp>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize(305, 440),
      alignItems: 'center',
      gap: scaleSize(18, 26),
      padding: scaleSize(24, 36),
      borderRadius: scaleSize(20, 28),
      backgroundColor: colors.white,
    },
    title: {fontSize: scaleSize(21, 28), lineHeight: scaleSize(28, 36), color: colors.ink},
    rules: {gap: scaleSize(10, 14)},
    rule: {fontSize: scaleSize(15, 20), lineHeight: scaleSize(23, 31), color: colors.body},
    button: {width: scaleSize(200, 260)},
  });
