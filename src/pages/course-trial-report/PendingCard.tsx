import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {byLang} from '#/utils';

/** In place of the figures, while there is no grade or no report at all. */
export function PendingCard({
  hasReport,
  isWaiting,
  refetch,
}: {
  hasReport: boolean;
  isWaiting: boolean;
  refetch(): void;
}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <HBase style={styles.title}>
        {hasReport
          ? byLang('奖牌还在路上', 'Your medal is on its way')
          : byLang('报告还没有送到', 'The report is not here yet')}
      </HBase>
      <HBase style={styles.text}>
        {hasReport
          ? byLang('全部完成后，成绩很快就会送到这里', 'It shows up here once everything is done.')
          : byLang('请检查网络，再试一次', 'Please check the network and try again.')}
      </HBase>
      <MainButton
        label={byLang('再看一看', 'Check again')}
        height={48}
        disabled={isWaiting}
        style={styles.button}
        onPress={refetch}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize_portrait(343),
      alignItems: 'center',
      marginTop: scaleSize_portrait(12),
      padding: scaleSize_portrait(20),
      borderRadius: scaleSize_portrait(20),
      backgroundColor: colors.white,
    },
    title: {fontSize: scaleSize_portrait(19), lineHeight: scaleSize_portrait(26), color: colors.ink},
    text: {
      marginTop: scaleSize_portrait(4),
      fontSize: scaleSize_portrait(14),
      lineHeight: scaleSize_portrait(21),
      textAlign: 'center',
      color: colors.mute,
    },
    button: {width: scaleSize_portrait(200), marginTop: scaleSize_portrait(16)},
  });
