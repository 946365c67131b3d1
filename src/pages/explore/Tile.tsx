import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {useCooldown} from '#/hooks/useCooldown';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import type {Entry} from './entries';

type Props = {
  entry: Entry;
  /** Scaled lengths. */
  width: number;
  height: number;
  /** Larger words in the upright layout, too. */
  isWide?: boolean;
};

export function Tile({entry, width, height, isWide = false}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {actOnce} = useCooldown();
  const {title, subtitle, click, picture, landscape, other, open} = entry;
  const wide = StoreManager.getInstance().isChinese() ? landscape : other;

  const press = () =>
    actOnce(() => {
      AnalyticsModule.click(click);
      open();
    });
  return (
    <TouchableScaleGesture
      accessibilityLabel={title}
      activeScale={0.96}
      style={[styles.tile, {width, height}]}
      onPress={press}
    >
      <Image source={(isHdMode() ? wide : picture).source} resizeMode="cover" style={styles.picture} />
      <View style={styles.words}>
        <HBase numberOfLines={1} style={isWide ? styles.largeTitle : styles.title}>
          {title}
        </HBase>
        <HBase numberOfLines={1} style={isWide ? styles.largeSubtitle : styles.subtitle}>
          {subtitle}
        </HBase>
      </View>
    </TouchableScaleGesture>
  );
}

const makeStyles = () => {
  const line = (size: number) => ({fontSize: size, lineHeight: size * 1.25, color: colors.white});
  const subtitle = {marginTop: scaleSize_portrait(4), opacity: 0.8};
  return StyleSheet.create({
    tile: {
      overflow: 'hidden',
      borderRadius: scaleSize(20, 24),
      boxShadow: `0 ${scaleSize(5)}px ${scaleSize(12)}px rgba(31, 12, 142, 0.35)`,
    },
    picture: {position: 'absolute', width: '100%', height: '100%'},
    words: {paddingTop: scaleSize_portrait(22), paddingLeft: scaleSize_portrait(20)},
    title: line(scaleSize(19, 22)),
    largeTitle: line(scaleSize(22)),
    subtitle: {...line(scaleSize(13, 16)), ...subtitle},
    largeSubtitle: {...line(scaleSize(16)), ...subtitle},
  });
};
