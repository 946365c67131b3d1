import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {ReportCards} from './ReportCards';
import {ReportPage} from './ReportPage';
import {lessonsOf} from './rules';
import {useTrialReport, type TrialReportParams} from './useTrialReport';

/** In HD the picture has a column of its own. */
const unit = (length: number) => scaleSize_portrait(length) * (isHdMode() ? 1.4 : 1);

function Hero({rating}: {rating?: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.hero}>
      <Image source={pictures.report_presented.source} style={styles.picture} />
      {rating && (
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={byLang(`成绩 ${rating}`, `Grade ${rating}`)}
          style={styles.seal}
        >
          <Image source={pictures.report_seal.source} style={styles.stamp} />
          <HBase style={styles.letter}>{rating}</HBase>
        </View>
      )}
    </View>
  );
}

/** The older design: a fair by day, and the grade as a stamp. */
export function DesignA(params: TrialReportParams) {
  const {goBack, ...state} = useTrialReport(params);
  const {report, isWaiting} = state;
  return (
    <ReportPage
      world="party"
      title={byLang('体验报告', 'Trial report')}
      isLoading={isWaiting && !report}
      goBack={goBack}
      hero={<Hero rating={report?.rating} />}
    >
      <ReportCards {...state} lessons={lessonsOf(report)} />
    </ReportPage>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    hero: {width: unit(250), alignItems: 'center', marginTop: unit(44)},
    picture: {width: unit(214), height: unit(168)},
    seal: {
      position: 'absolute',
      right: 0,
      bottom: -unit(6),
      alignItems: 'center',
      justifyContent: 'center',
      transform: [{rotate: '-12deg'}],
    },
    stamp: {width: unit(96), height: unit(96)},
    letter: {
      position: 'absolute',
      fontSize: unit(36),
      lineHeight: unit(44),
      color: colors.white,
    },
  });
