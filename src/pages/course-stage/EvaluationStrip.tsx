/*
 * Shows a strip with up to two buttons, one for the report and one for the test. What it offers
 * comes from the evaluation passed in: a report in either language, a test just in Chinese and
 * with tests left. With neither, it renders nothing.
 */
import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {growIn, Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import type {Evaluation} from './useEvaluation';

/** The test exists in Chinese alone. */
const offersTest = ({testsLeft}: Evaluation) => byLang(testsLeft > 0, false);
/**
 * Exported so that a parent can ask the same question the strip asks itself, for instance before
 * it reserves room for the strip.
 */
export const offersEvaluation = (evaluation: Evaluation) => evaluation.hasReport || offersTest(evaluation);

type Props = {evaluation: Evaluation; style?: StyleProp<ViewStyle>};

/** Leads to the test that finds a kid's level, and to its report. */
export function EvaluationStrip({evaluation, style}: Props) {
  const {hasReport, testsLeft, countDown, openReport} = evaluation;
  const styles = useStyleSheet(makeStyles);
  // Stays below useStyleSheet, because hooks must run in the same order on each render, even when
  // nothing is shown.
  if (!offersEvaluation(evaluation)) return null;
  // Disables the button and swaps its text: a countDown of 3 reads "3 秒后开始", and at 0 with two
  // tests left it reads "开始测评 (2)". Both texts are Chinese alone, as offersTest is false in
  // English.
  const isWaiting = countDown > 0;
  return (
    <Keyframes frames={growIn(0.94)} duration={220} easing="ease-out" style={[styles.strip, style]}>
      <View style={styles.sign}>
        <Glyph name="compass" size={scaleSize(20, 24)} color={colors.white} />
      </View>
      <HBase numberOfLines={2} style={styles.title}>
        {byLang('水平测评', 'Level check')}
      </HBase>
      {hasReport && (
        <TouchableScale activeScale={0.94} style={[styles.button, styles.quiet]} onPress={openReport}>
          <HBase style={[styles.label, styles.quietLabel]}>{byLang('查看报告', 'See the report')}</HBase>
        </TouchableScale>
      )}
      {offersTest(evaluation) && (
        <TouchableScale
          activeScale={0.94}
          disabled={isWaiting}
          style={[styles.button, isWaiting && styles.waiting]}
          onPress={() => readyNavigator()?.navigate('grade-select-test')}
        >
          <HBase style={styles.label}>{isWaiting ? `${countDown} 秒后开始` : `开始测评 (${testsLeft})`}</HBase>
        </TouchableScale>
      )}
    </Keyframes>
  );
}

function makeStyles() {
  // Shared by the button's height and its radius, so the ends stay round: 34 gives a radius of 17.
  // The title's automatic right margin pushes the buttons to the far edge, and flexShrink lets a
  // long title wrap instead of squeezing them out.
  const height = scaleSize(34, 40);
  return StyleSheet.create({
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(8, 12),
      padding: scaleSize(9, 10),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    sign: {
      width: scaleSize(32, 38),
      height: scaleSize(32, 38),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(12),
      backgroundColor: colors.teal,
    },
    title: {
      flexShrink: 1,
      marginRight: 'auto',
      fontSize: scaleSize(15, 18),
      lineHeight: scaleSize(18, 22),
      color: colors.ink,
    },
    button: {
      height,
      justifyContent: 'center',
      paddingHorizontal: scaleSize(12, 18),
      borderRadius: height / 2,
      backgroundColor: colors.yellow,
    },
    waiting: {backgroundColor: '#ffeb9c'},
    quiet: {backgroundColor: colors.cloud},
    label: {fontSize: scaleSize(14, 16), lineHeight: scaleSize(18, 20), color: colors.ink},
    quietLabel: {color: colors.night},
  });
}
