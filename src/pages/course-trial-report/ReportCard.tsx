import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';

/** A white card with its title on a ribbon over the upper edge. */
export function ReportCard({title, children}: {title: string; children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Image source={pictures.report_head.source} style={styles.ribbon} />
        <HBase accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </HBase>
      </View>
      {children}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize_portrait(343),
      marginTop: scaleSize_portrait(18),
      padding: scaleSize_portrait(16),
      paddingTop: scaleSize_portrait(38),
      borderRadius: scaleSize_portrait(20),
      backgroundColor: colors.white,
    },
    head: {position: 'absolute', top: -scaleSize_portrait(14), left: 0, right: 0, alignItems: 'center'},
    ribbon: {width: scaleSize_portrait(200), height: scaleSize_portrait(44)},
    title: {
      position: 'absolute',
      top: scaleSize_portrait(7),
      fontSize: scaleSize_portrait(16),
      lineHeight: scaleSize_portrait(22),
      color: colors.white,
    },
  });
