import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {ReportCard} from '#/pages/course-trial-report/ReportCard';
import {ReportPage} from '#/pages/course-trial-report/ReportPage';
import {pictures} from '#/resource/generated';
import type {GlyphName} from '#/resource/glyphs';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Crowns} from './Crowns';
import {PieChart} from './PieChart';
import {accuracyOf, type ShownReport} from './readReport';

const RIGHT = '#2cdb97';
const WRONG = '#ff6b6b';
const SKIPPED = '#d9dce6';

const {MASCOT, TITLE, TITLE_ZH} = Images.CHAPTER_TEST_REPORT;
const titleOf = (stars: number) =>
  stars > 0 ? byLang(TITLE_ZH, TITLE) : byLang(pictures.test_report_retry_zh, pictures.test_report_retry_en);

/** "1:05" */
const clockOf = (seconds: number) =>
  `${Math.floor(Math.round(seconds) / 60)}:${String(Math.round(seconds) % 60).padStart(2, '0')}`;

function Hero({report: {stars, score, comment}}: {report: ShownReport}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.hero}>
      <Crowns stars={stars} width={unit(50)} />
      <Image source={titleOf(stars).source} style={styles.title} />
      <View style={styles.speech}>
        <Image source={MASCOT.source} style={styles.mascot} />
        <View style={styles.tail} />
        <View style={styles.bubble}>
          <HBase style={styles.score}>
            {score}
            <HBase style={styles.scoreUnit}>{byLang('分', ' points')}</HBase>
          </HBase>
          {comment !== '' && <HBase style={styles.comment}>{comment}</HBase>}
        </View>
      </View>
    </View>
  );
}

function Figure({icon, color, label, value}: {icon: GlyphName; color: string; label: string; value: string | number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View accessible accessibilityLabel={`${label} ${value}`} style={styles.figure}>
      <View style={[styles.plate, {backgroundColor: color}]}>
        <Glyph name={icon} size={unit(17)} color={color === SKIPPED ? colors.mute : colors.white} />
      </View>
      <HBase style={styles.value}>{value}</HBase>
      <HBase style={styles.label}>{label}</HBase>
    </View>
  );
}

/** One result of a chapter's test. */
export function Report({title, report, goBack}: {title: string; report: ShownReport; goBack(): void}) {
  const styles = useStyleSheet(makeStyles);
  const {question_right, question_wrong, question_skip, combo, duration} = report;
  const data = [
    {value: question_right, color: RIGHT},
    {value: question_wrong, color: WRONG},
    {value: question_skip, color: SKIPPED},
  ];
  const renderAccuracy = () => (
    <>
      <HBase style={styles.accuracy}>{accuracyOf(report)}</HBase>
      <HBase style={styles.label}>{Strings.accuracy}</HBase>
    </>
  );
  return (
    <ReportPage world="party" title={title} isLoading={false} goBack={goBack} hero={<Hero report={report} />}>
      <ReportCard title={byLang('答题情况', 'How it went')}>
        <View style={styles.chart}>
          <PieChart data={data} radius={unit(86)} innerRadius={unit(54)} centerLabelComponent={renderAccuracy} />
        </View>
        <View style={styles.figures}>
          <Figure icon="tick" color={RIGHT} label={byLang('答对', 'Right')} value={question_right} />
          <Figure icon="close" color={WRONG} label={byLang('答错', 'Wrong')} value={question_wrong} />
          <Figure icon="next" color={SKIPPED} label={byLang('跳过', 'Skipped')} value={question_skip} />
        </View>
        {combo !== undefined && duration !== undefined && (
          <View style={[styles.figures, styles.lower]}>
            <Figure icon="star" color={colors.lilac} label={byLang('最多连对', 'Best streak')} value={combo} />
            <Figure icon="clock" color={colors.sky} label={byLang('用时', 'Time')} value={clockOf(duration)} />
          </View>
        )}
      </ReportCard>
    </ReportPage>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    hero: {width: unit(343), alignItems: 'center', marginTop: unit(42)},
    title: {width: unit(240), height: unit(60), marginTop: unit(-4)},
    speech: {width: '100%', flexDirection: 'row', alignItems: 'flex-end', marginTop: unit(4)},
    mascot: {width: unit(MASCOT.width), height: unit(MASCOT.height)},
    tail: {
      width: unit(16),
      height: unit(16),
      marginLeft: unit(8),
      marginRight: unit(-9),
      marginBottom: unit(58),
      borderRadius: unit(3),
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
    },
    bubble: {
      flex: 1,
      minHeight: unit(84),
      justifyContent: 'center',
      marginBottom: unit(20),
      paddingHorizontal: unit(16),
      paddingVertical: unit(10),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    score: {fontSize: unit(34), lineHeight: unit(42), color: colors.orange},
    scoreUnit: {fontSize: unit(15), color: colors.orange},
    comment: {fontSize: unit(14), lineHeight: unit(20), color: colors.body},
    chart: {alignItems: 'center', marginVertical: -unit(14)},
    accuracy: {fontSize: unit(22), lineHeight: unit(28), color: colors.ink},
    figures: {flexDirection: 'row'},
    lower: {marginTop: unit(12), paddingTop: unit(12), borderTopWidth: 1, borderTopColor: colors.cloud},
    figure: {flex: 1, alignItems: 'center'},
    plate: {
      width: unit(28),
      height: unit(28),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(14),
    },
    value: {marginTop: unit(4), fontSize: unit(19), lineHeight: unit(24), color: colors.ink},
    label: {fontSize: unit(12), lineHeight: unit(16), color: colors.mute},
  });
