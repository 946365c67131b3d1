import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {NavHeader} from '#/component/NavHeader';
import type {OnLessonClicked} from '#/pages/main/Utils';
import {usePopups} from './usePopups';
import {AnimatedCurrentUnit} from './views/AnimatedCurrentUnit';
import {Ground} from './views/Ground';
import {HomeOverlay} from './views/HomeOverlay';

type Props = {
  /** If absent, lessons cannot be tapped. */
  onLessonClicked?: OnLessonClicked;
  route?: {params?: {showNavBack?: boolean}};
};

/** The upright home: the path through the kid's level. */
export function V900({onLessonClicked, route}: Props) {
  usePopups();
  const navHeight = route?.params?.showNavBack ? scaleSize(44) : 0;
  return (
    <View style={styles.fill}>
      <FocusAwareStatusBar barStyle="light-content" translucent backgroundColor="transparent" />
      <Ground />
      <View style={[styles.fill, {marginTop: navHeight}]}>
        <AnimatedCurrentUnit onLessonClick={onLessonClicked} />
      </View>
      <HomeOverlay />
      {navHeight > 0 && <NavHeader tintColor="white" height={navHeight} />}
    </View>
  );
}

const styles = StyleSheet.create({fill: {flex: 1, overflow: 'hidden'}});
