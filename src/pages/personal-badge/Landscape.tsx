import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize_landscape as s, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {NavHeader} from '#/component/NavHeader';
import {BadgeCards} from './BadgeCards';
import {LandscapeLeft} from './LandscapeLeft';
import type {LayoutProps} from './Portrait';

function LandscapeRight(props: Omit<LayoutProps, 'acquiredBadgeList'>) {
  const styles = useStyleSheet(makeStyles);
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.right} contentContainerStyle={styles.content}>
      <BadgeCards {...props} />
    </ScrollView>
  );
}

export function Landscape({acquiredBadgeList, ...cards}: LayoutProps) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  return (
    <>
      <View style={[styles.row, {width}]}>
        <LandscapeLeft badgeList={acquiredBadgeList} goToBadgeDetail={cards.goToBadgeDetail} />
        <LandscapeRight {...cards} />
      </View>
      <NavHeader tintColor="white" />
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flex: 1, flexDirection: 'row', justifyContent: 'center', gap: s(30), paddingTop: s(78)},
    right: {flexGrow: 0, width: s(660)},
    content: {paddingBottom: s(30)},
  });
