import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {GLOBAL} from '#/common/Global';
import {scaleSize_landscape, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {HBase} from '#/component/StyledText/HBase';
import {useLastAnswer} from '#/hooks/useLastAnswer';
import {useRecentStudyData} from '#/managers/ApolloManager/hooks';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {openDialog} from '#/utils/NavigationUtils';
import {images} from './images';
import {Reload} from './Reload';
import {barsOf, comparisonOf, countersOf, type Counter} from './rules';

function unitOf({count, unit}: Counter) {
  return count !== 1 && GLOBAL.shortLang === 'en' ? `${Strings[unit]}s` : Strings[unit];
}

function CounterCard({counter}: {counter: Counter}) {
  const styles = useStyleSheet(makeStyles);
  const {count, avg, title, bgImage, avg_progress_bg_color} = counter;
  const [own, average] = barsOf(counter);
  return (
    <View style={styles.card}>
      <Image source={images[bgImage].source} style={styles.ground} />
      <HBase allowFontScaling={false} style={styles.title}>
        {Strings[title]}
      </HBase>
      <View style={styles.counted}>
        <HBase allowFontScaling={false} style={styles.count}>
          {count}
        </HBase>
        <HBase allowFontScaling={false} style={styles.unit}>
          {unitOf(counter)}
        </HBase>
      </View>
      <HBase style={styles.comparison}>{Strings[comparisonOf(counter)]}</HBase>
      <View style={styles.track}>
        {own > 0 && (
          <View testID="own" style={[styles.bar, styles.own, {width: `${own}%`}]}>
            <HBase style={styles.number}>{count}</HBase>
          </View>
        )}
      </View>
      <View style={styles.track}>
        {average > 0 && (
          <View testID="average" style={[styles.bar, {width: `${average}%`, backgroundColor: avg_progress_bg_color}]}>
            <HBase style={styles.number}>{avg}</HBase>
          </View>
        )}
      </View>
    </View>
  );
}

function explain() {
  AnalyticsModule.click('Recent_Study_Explain');
  openDialog({type: 'RecentStudyRule'});
}

/** What the child has done in the last days, beside the average. */
export function RecentStudyLandscape() {
  const styles = useStyleSheet(makeStyles);
  const {data, networkStatus, refetch} = useRecentStudyData();
  const study = useLastAnswer(networkStatus === NetworkStatus.ready && data?.recentStudyData);
  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <Glyph name="chart" size={scaleSize_landscape(26)} color={colors.violet} />
        <HBase style={styles.heading}>成长统计</HBase>
        <HBase style={styles.subtitle}>近7天学习</HBase>
        <TouchableScale accessibilityLabel={Strings.growing_description} style={styles.help} onPress={explain}>
          <Glyph name="question" size={scaleSize_landscape(18)} color={colors.mute} />
        </TouchableScale>
      </View>
      {!study && networkStatus === NetworkStatus.loading && (
        <View style={styles.area}>
          <Loading />
        </View>
      )}
      {!study && networkStatus === NetworkStatus.error && <Reload refetch={refetch} style={styles.area} />}
      {study && (
        <View style={styles.cards}>
          {countersOf(study).map(counter => (
            <CounterCard key={counter.title} counter={counter} />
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
    panel: {width: s(460)},
    header: {height: s(40), flexDirection: 'row', alignItems: 'center', gap: s(8)},
    heading: {...text(24), color: colors.ink},
    subtitle: {...text(16), flex: 1, paddingTop: s(4), color: colors.mute},
    help: {
      width: s(30),
      height: s(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: s(15),
      backgroundColor: colors.cloud,
    },
    // Wider than the panel, in whose middle it stands.
    area: {width: s(608), height: s(640), alignSelf: 'center', alignItems: 'center', justifyContent: 'center'},
    cards: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: s(20), marginTop: s(12)},
    card: {width: s(220), height: s(260), padding: s(20)},
    ground: {position: 'absolute', top: 0, left: 0, width: s(220), height: s(260)},
    title: {...text(20), color: colors.white},
    counted: {flexDirection: 'row', alignItems: 'baseline', gap: s(6), marginTop: s(16)},
    count: {...text(48), color: colors.white},
    unit: {...text(18), color: colors.white},
    comparison: {...text(16), marginTop: s(2), marginBottom: s(12), color: 'rgba(255, 255, 255, 0.9)'},
    // Light, or the average's bar would hardly show on it.
    track: {height: s(20), marginBottom: s(8), borderRadius: s(10), backgroundColor: 'rgba(255, 255, 255, 0.7)'},
    bar: {
      height: s(20),
      alignItems: 'flex-end',
      justifyContent: 'center',
      paddingRight: s(8),
      borderRadius: s(10),
    },
    own: {backgroundColor: 'rgb(255, 211, 37)'},
    number: {...text(14), color: colors.ink},
  });
};
