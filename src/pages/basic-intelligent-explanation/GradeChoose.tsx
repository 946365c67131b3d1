import React from 'react';
import {StyleSheet} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {useGradeId} from './useGradeId';

function openGrades() {
  AnalyticsModule.click('game-list-grade');
  readyNavigator()?.navigate('Grade');
  // The grade page then offers no semesters.
  GLOBAL.gradePageEntry = 'intelligent-explanation';
}

/** Shows the grade of the list and opens the grade page. */
export function GradeChoose() {
  const styles = useStyleSheet(makeStyles);
  const label = KnowledgeManager.getInstance().getGradeLabel(useGradeId());
  return (
    <TouchableScale style={styles.chip} onPress={openGrades}>
      <H15 style={styles.label}>{label || byLang('选年级', 'Grade')}</H15>
      <Glyph name="triangle" size={scaleSize(14)} color={colors.white} />
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    chip: {height: '100%', flexDirection: 'row', alignItems: 'center', gap: scaleSize(4), marginRight: scaleSize(20)},
    label: {color: colors.white},
  });
