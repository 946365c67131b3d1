import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {isTablet} from 'react-native-device-info';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {StartButton} from '#/component/StartButton';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {startTest} from './startTest';

function picturesOf(isFinished: boolean) {
  if (!isTablet()) {
    return {
      ground: isFinished ? pictures.final_test_done : pictures.final_test,
      title: byLang(pictures.final_test_title_zh, pictures.final_test_title_en),
    };
  }
  return {
    ground: isFinished ? pictures.final_test_done_pad : pictures.final_test_pad,
    title: byLang(pictures.final_test_title_pad_zh, pictures.final_test_title_pad_en),
  };
}

/** Before the final test of a course. */
export function ChapterTestPageOld() {
  const styles = useStyleSheet(makeStyles);
  const {params} = useRoute<RouteProp<RouteParams, 'ChapterTestOld'>>();
  const navigation = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const {ground, title} = picturesOf(Boolean(params?.isFinishTest));
  return (
    <View style={styles.page}>
      <Image source={ground.source} resizeMode="cover" style={styles.ground} />
      <NavHeader docFlow tintColor="black" />
      <Image
        source={title.source}
        accessibilityRole="header"
        accessibilityLabel={byLang('结业测试', 'Final test')}
        style={styles.title}
      />
      <View style={[styles.card, {marginBottom: bottom + scaleSize(20, 32)}]}>
        <HBase style={styles.name}>{Strings.chapter_test_begin_title}</HBase>
        <HBase style={styles.subtitle}>{Strings.chapter_test_old_begin_subtitle}</HBase>
        <StartButton
          width={scaleSize(240, 340)}
          text={Strings.review_start}
          // The second press of a double tap would start the game again.
          onPress={() => navigation.isFocused() && startTest(params)}
        />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center'},
    ground: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    title: {width: scaleSize(260, 390), height: scaleSize(80, 120), marginTop: scaleSize(4, -24)},
    card: {
      width: scaleSize(319, 480),
      alignItems: 'center',
      marginTop: 'auto',
      paddingTop: scaleSize(20, 26),
      paddingBottom: scaleSize(22, 30),
      borderRadius: scaleSize(24, 32),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(5)}px 0 rgba(31, 39, 62, 0.12)`,
    },
    name: {fontSize: scaleSize(22, 32), lineHeight: scaleSize(30, 44), color: colors.ink},
    subtitle: {
      marginTop: scaleSize(4),
      marginBottom: scaleSize(16, 22),
      fontSize: scaleSize(15, 21),
      lineHeight: scaleSize(21, 30),
      color: colors.mute,
    },
  });
