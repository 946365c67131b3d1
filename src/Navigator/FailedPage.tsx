import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H20} from '#/component';
import {Meadow} from '#/component/Meadow';
import {PageRoot} from '#/pages/PageRoot';
import {useIsTab} from '#/hooks/useIsTab';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

const {rabbit_empty: rabbit} = pictures;

/** Replaces a page that throws while rendering. */
export function FailedPage() {
  const isTab = useIsTab();
  const canLeave = useNavigation().canGoBack() && !isTab;
  return (
    <PageRoot titleBar={canLeave ? undefined : null} style={styles.page} background={<Meadow />}>
      <View style={styles.content}>
        <Image source={rabbit.source} style={{width: scaleSize(rabbit.width), height: scaleSize(rabbit.height)}} />
        <H20 style={styles.text}>{byLang('这个页面打不开', 'This page cannot be opened')}</H20>
      </View>
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: colors.day},
  content: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 20, pointerEvents: 'none'},
  text: {
    paddingHorizontal: 24,
    paddingVertical: 10,
    borderRadius: 40,
    backgroundColor: colors.white,
    color: colors.ink,
    overflow: 'hidden',
  },
});
