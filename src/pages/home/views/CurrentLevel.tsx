import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {H13} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {hideLevelRedDot, useLevelRedDot} from './levelRedDot';

function openLevels() {
  readyNavigator()?.navigate('course-stage', {});
  hideLevelRedDot();
}

/** Chip with the kid's level; opens the list of levels. */
export function CurrentLevel() {
  const label = useAppSelector(state => selectCourseTree(state)?.levels[selectCurrentLevelId(state)]?.label ?? '');
  const hasDot = useLevelRedDot();
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      activeScale={0.94}
      sensorsdataparams={{$element_id: 'go_mini_course_stage'}}
      style={styles.chip}
      onPress={openLevels}
    >
      <H13 style={{color: colors.white, letterSpacing: byLang(0, scaleSize(1))}}>
        {byLang(`级别${label}`, `lvl ${label.replace('L', '')}`)}
      </H13>
      <Glyph name="right" size={scaleSize(12)} color={colors.white} />
      {hasDot && <View testID="level-red-dot" style={styles.dot} />}
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    chip: {
      height: scaleSize_portrait(33),
      marginLeft: scaleSize_portrait(10),
      paddingHorizontal: scaleSize_portrait(10),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(1),
      borderRadius: scaleSize_portrait(16),
      borderWidth: scaleSize_portrait(2),
      borderColor: colors.white,
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    dot: {
      position: 'absolute',
      top: scaleSize(-3),
      right: scaleSize(-3),
      width: scaleSize(11),
      height: scaleSize(11),
      borderRadius: scaleSize(5.5),
      borderWidth: scaleSize(1),
      borderColor: colors.white,
      backgroundColor: '#fa7070',
    },
  });
