import React from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize_landscape, useStyleSheet} from '#/common/ScreenUtils';
import {LinearGradient} from '#/component/LinearGradient';
import {NavHeader} from '#/component/NavHeader';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {images} from './images';
import {RecentReportLandscape} from './RecentReportLandscape';
import {RecentStudyLandscape} from './RecentStudyLandscape';

const ground = ['#e3e0ff', '#f5f7fa'];

export function LandscapeGrowing() {
  const styles = useStyleSheet(makeStyles);
  const name = useAppSelector(({user}) => user.user_name);
  const title = name ? byLang(`${name}的成长`, `${name}’s progress`) : byLang('成长', 'Progress');
  return (
    <LinearGradient colors={ground} style={styles.page}>
      <NavHeader docFlow tintColor="black" title={title} />
      {/* A window of 4:3 is narrower than both cards. */}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        <RecentReportLandscape />
        <View style={styles.sheet}>
          <Image source={images.bg_grid.source} style={styles.grid} />
          <RecentStudyLandscape />
        </View>
      </ScrollView>
    </LinearGradient>
  );
}

const makeStyles = () => {
  const s = scaleSize_landscape;
  return StyleSheet.create({
    page: {flex: 1},
    cards: {flexGrow: 1, justifyContent: 'center', gap: s(24), paddingHorizontal: s(24), paddingTop: s(24)},
    sheet: {width: s(488), height: s(632), marginTop: s(-14), padding: s(14), overflow: 'hidden'},
    grid: {position: 'absolute', top: 0, left: 0, width: s(488), height: s(632)},
  });
};
