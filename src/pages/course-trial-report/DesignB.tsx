import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {byLang} from '#/utils';
import {Medal} from './Medal';
import {ReportCards} from './ReportCards';
import {ReportPage} from './ReportPage';
import {lessonsOf, summaryLines} from './rules';
import {useTrialReport, type TrialReportParams} from './useTrialReport';

/** A journey into space: the medal with its cheering friends, and a word of encouragement. */
export function DesignB(params: TrialReportParams) {
  const styles = useStyleSheet(makeStyles);
  const {goBack, ...state} = useTrialReport(params);
  const {report, isWaiting} = state;
  const hero = (
    <>
      <Medal key={report?.rating} rating={report?.rating} />
      <View style={styles.summary}>
        {summaryLines(report).map(line => (
          <HBase key={line} style={styles.line}>
            {line}
          </HBase>
        ))}
      </View>
    </>
  );
  return (
    <ReportPage
      world="space"
      title={byLang('体验报告', 'Trial report')}
      isLoading={isWaiting && !report}
      goBack={goBack}
      hero={hero}
    >
      <ReportCards {...state} isRound lessons={lessonsOf(report)} />
    </ReportPage>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    summary: {
      maxWidth: scaleSize_portrait(330),
      marginTop: scaleSize_portrait(8),
      marginBottom: scaleSize_portrait(12),
    },
    line: {fontSize: scaleSize_portrait(17), lineHeight: scaleSize_portrait(26), color: colors.white},
  });
