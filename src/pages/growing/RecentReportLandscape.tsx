import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {scaleSize_landscape, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {HBase} from '#/component/StyledText/HBase';
import {useLastAnswer} from '#/hooks/useLastAnswer';
import {useRecentStudyReport3} from '#/managers/ApolloManager/hooks';
import {LandscapeReportItem} from '#/pages/report/ReportItem';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {images} from './images';
import {Reload} from './Reload';
import {recentOf} from './rules';

function openAll() {
  AnalyticsModule.click('More_Report');
  readyNavigator()?.navigate('Report');
}

/** The latest reports, and the way to all of them. */
export function RecentReportLandscape() {
  const styles = useStyleSheet(makeStyles);
  const {data, networkStatus, refetch} = useRecentStudyReport3();
  const reports = recentOf(useLastAnswer(data?.recentStudyReport3) ?? []);
  const isEmpty = reports.length === 0;
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Glyph name="sheet" size={scaleSize_landscape(26)} color={colors.violet} />
        <HBase style={styles.title}>{Strings.growing_recent_report}</HBase>
        <TouchableScale style={styles.link} onPress={openAll}>
          <HBase style={styles.more}>{Strings.more}</HBase>
          <Glyph name="right" size={scaleSize_landscape(18)} color={colors.ink} />
        </TouchableScale>
      </View>
      {isEmpty && networkStatus === NetworkStatus.loading && (
        <View style={styles.panel}>
          <Loading />
        </View>
      )}
      {isEmpty && networkStatus === NetworkStatus.ready && (
        <View style={[styles.panel, styles.empty]}>
          <Image source={images.no_recent_report.source} style={styles.rabbit} />
          <HBase style={styles.none}>{Strings.growing_none_report}</HBase>
        </View>
      )}
      {isEmpty && networkStatus === NetworkStatus.error && (
        <Reload refetch={refetch} style={[styles.panel, styles.empty]} />
      )}
      {!isEmpty && (
        <View style={styles.panel}>
          {reports.map((report, i) => (
            <LandscapeReportItem key={i} data={report} outStyle={styles.report} figureStyle={styles.figure} />
          ))}
        </View>
      )}
    </View>
  );
}

const makeStyles = () => {
  const s = scaleSize_landscape;
  const text = (size: number) => ({fontSize: s(size), lineHeight: s(1.3 * size)});
  return StyleSheet.create({
    card: {width: s(660)},
    header: {height: s(40), flexDirection: 'row', alignItems: 'center', gap: s(8)},
    title: {...text(24), flex: 1, color: colors.ink},
    link: {flexDirection: 'row', alignItems: 'center', gap: s(4), paddingVertical: s(8), paddingLeft: s(16)},
    more: {...text(18), color: colors.ink},
    panel: {
      width: s(660),
      height: s(540),
      marginTop: s(12),
      paddingTop: s(55),
      alignItems: 'center',
      borderRadius: s(24),
      overflow: 'hidden',
      backgroundColor: 'rgba(120, 110, 240, 0.16)',
    },
    report: {width: s(580), marginBottom: s(20)},
    figure: {minWidth: s(97)},
    empty: {paddingTop: 0, justifyContent: 'center'},
    rabbit: {width: s(160), height: s(160)},
    none: {...text(20), marginTop: s(20), color: colors.mute},
  });
};
