import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {NavHeader} from '#/component/NavHeader';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {WrongProblems} from '#/pages/error-tracker/WrongProblems';
import {AIRecommend} from './ai-recommend';
import {Drills} from './Drills';
import {titlePicture} from './title';

/** Width of the row of cards with its margins, in design units. A 4:3 screen has only 1024. */
const ROW = 1184;

export function Landscape() {
  const styles = useStyleSheet(makeStyles);
  const {top} = useInitialSafeAreaInsets();
  const {width: room} = useDimensions();
  const {source, width, height} = titlePicture();
  return (
    <>
      <NavHeader docFlow tintColor="white" />
      <View style={{height: top}} />
      <View style={styles.title}>
        <Image source={source} style={{width: scaleSize(1.5 * width), height: scaleSize(1.5 * height)}} />
      </View>
      <View style={[styles.row, {transform: [{scale: Math.min(1, room / scaleSize(ROW))}]}]}>
        <AIRecommend />
        <View style={styles.column}>
          <Drills />
          <WrongProblems />
        </View>
      </View>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    title: {alignItems: 'center', marginTop: scaleSize(8)},
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(36),
      paddingBottom: scaleSize(110),
    },
    column: {gap: scaleSize(24)},
  });
