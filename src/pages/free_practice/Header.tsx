import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {
  isHdMode,
  isPad,
  scaleSize,
  scaleSize_portrait as scale,
  useDimensions,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {H13, H15, H24, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {NavHeader, noButton} from '#/component/NavHeader';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';

/** Sky of the picture, which is narrower than a window in landscape. */
const SKY = '#c1e5ff';

/** What `NavHeader` keeps free in landscape, in points. */
const STATUS_BAR = 20;

function openGrades() {
  // The grade page then offers the semesters too.
  GLOBAL.gradePageEntry = 'Catalog';
  readyNavigator()?.navigate('Grade');
}

function GradeButton({color, isWide}: {color: string; isWide?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale style={[styles.grade, isWide ? styles.gradeWide : styles.gradeUpright]} onPress={openGrades}>
      <H15 style={{color}}>{KnowledgeManager.getInstance().getGradeAndSemLabel() || byLang('选年级', 'Grade')}</H15>
      <Glyph name="triangle" size={scale(14)} color={color} />
    </TouchableScale>
  );
}

/** Fills an upright window; a wide one has the picture at both ends. */
export function Background() {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const {source, width: w, height: h} = pictures.catalog_top;
  // An upright tablet is wider than its design: without the shift, the page would cover the rabbit's mouth.
  const upright = {width, height: (width * h) / w, marginTop: 0.8 * (scale(w) - width)};
  return (
    <View style={[styles.background, {width, height: width}]}>
      <Image source={source} style={isHdMode() ? styles.top : upright} />
      {isHdMode() && <Image source={source} style={styles.top} />}
    </View>
  );
}

type Props = {isTab: boolean};

export function PortraitHeader({isTab}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <FocusAwareStatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <NavHeader
        docFlow
        bgColor="transparent"
        tintColor="black"
        height={scale(45)}
        leftIcon={isTab ? noButton : undefined}
      >
        <GradeButton color="black" />
      </NavHeader>
      <View style={styles.titles}>
        <H24 style={styles.title}>{Strings.practice_learn}</H24>
        <H13 style={styles.slogan}>{Strings.catalog_slogan}</H13>
      </View>
    </>
  );
}

export function LandscapeHeader({isTab}: Props) {
  const {top} = useInitialSafeAreaInsets();
  const height = scale(isPad ? 66 : 56);
  return (
    <View style={{height: top + height}}>
      <NavHeader
        tintColor="black"
        title={Strings.practice_learn}
        height={top + height - STATUS_BAR}
        leftIcon={isTab ? noButton : undefined}
      >
        <GradeButton isWide color="#3c3c43" />
      </NavHeader>
    </View>
  );
}
const makeStyles = () => {
  return StyleSheet.create({
    background: {
      position: 'absolute',
      top: 0,
      left: 0,
      flexDirection: 'row',
      justifyContent: 'space-between',
      backgroundColor: SKY,
    },
    top: {width: scale(375), height: scale(265)},
    grade: {flexDirection: 'row', alignItems: 'center', gap: scale(5), height: '100%'},
    gradeUpright: {marginRight: scaleSize(23)},
    gradeWide: {marginRight: scaleSize(30)},
    titles: {height: scale(80), paddingHorizontal: scale(23)},
    title: {marginTop: scale(11), lineHeight: scale(24), color: 'black'},
    slogan: {marginTop: scale(10), lineHeight: scale(16), color: 'rgba(0, 0, 0, 0.8)'},
  });
};
