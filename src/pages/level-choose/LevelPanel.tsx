import React, {memo} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {taughtLessons, unitsOf} from '#/common/rules/home';
import {isHdMode, scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import type {CourseTree, LevelNode} from '#/data/types/course';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {LevelHeader} from './LevelHeader';
import {Row} from './Row';

const GROUND = '#e6f3ff';
const CLEAR = `${GROUND}00`;

type Props = {tree: CourseTree; level: LevelNode; isRecommended: boolean};

/** One level with its units. */
export const LevelPanel = memo(function LevelPanel({tree, level, isRecommended}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isHd = useHdMode();
  const header = <LevelHeader courseLevel={level} />;
  return (
    <View style={styles.base}>
      <View style={styles.panel}>
        {isHd && <View style={styles.side}>{header}</View>}
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          {!isHd && header}
          <View style={styles.table}>
            <Row />
            {unitsOf(tree, level.level_id).map(({node_id}, index) => {
              const unit = tree.courses[node_id];
              return (
                <Row
                  key={node_id}
                  text1={`${Strings.levelChooseUnit}${byLang('', ' ')}${index + 1}`}
                  text2={unit?.label}
                  text3={`${unit ? taughtLessons(tree, unit).length : 0}${byLang('节', '')}`}
                />
              );
            })}
          </View>
        </ScrollView>
        <LinearGradient colors={[GROUND, CLEAR]} style={[styles.fade, styles.top]} />
        <LinearGradient colors={[CLEAR, GROUND]} style={[styles.fade, styles.bottom]} />
      </View>
      {isRecommended && (
        <View style={styles.badge}>
          <Glyph name="thumb" size={scaleSize(14, 18)} color={colors.white} />
          <HBase style={styles.badgeText}>{byLang('为你推荐', 'Our pick for you')}</HBase>
        </View>
      )}
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    base: {flexShrink: 1, paddingBottom: scaleSize(5), borderRadius: scaleSize(24), backgroundColor: '#84bdf5'},
    panel: {
      width: scaleSize(325, 840),
      flexShrink: 1,
      flexDirection: isHdMode() ? 'row' : 'column',
      overflow: 'hidden',
      borderRadius: scaleSize(24),
      backgroundColor: GROUND,
    },
    side: {margin: scaleSize(20), marginRight: 0},
    content: {flexGrow: 1, justifyContent: 'center', gap: scaleSize(10), padding: scaleSize(15, 20)},
    table: {overflow: 'hidden', borderRadius: scaleSize(16)},
    fade: {position: 'absolute', left: 0, right: 0, height: scaleSize(20), pointerEvents: 'none'},
    top: {top: 0},
    bottom: {bottom: 0},
    badge: {
      position: 'absolute',
      top: -scaleSize(12, 16),
      right: scaleSize(18, 32),
      height: scaleSize(24, 32),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(4, 6),
      paddingHorizontal: scaleSize(10, 14),
      borderRadius: scaleSize(16),
      borderWidth: scaleSize(2),
      borderColor: colors.white,
      backgroundColor: colors.deepRed,
    },
    badgeText: {fontSize: scaleSize(12, 16), color: colors.white},
  });
