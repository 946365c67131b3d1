import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle} from 'react-native-reanimated';
import {getStatusBarHeight, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {currentLevelBarStyle, unitNameHeight} from '#/common/screenRecords';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {updateUser} from '#/state/actions/UserActions';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {byLang} from '#/utils';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {PATH_WIDTH} from '../look';
import {AnimatedUnitName} from './AnimatedUnitName';
import {hideLevelRedDot} from './levelRedDot';
import {openUnitDetail} from './openUnitDetail';
import {useUnitLabels} from './useUnitLabels';

/** Backgrounds of the bar, in turn by level: green, blue, yellow, orange. */
const GROUNDS = ['#0b7d55', '#0a6fd0', '#a86200', '#b84a00'];
const EDGE = 'rgba(255, 255, 255, 0.3)';

/** Names the unit in view, and leads to the list of levels and to that unit's details. */
export const CurrentLevelBar = memo(function CurrentLevelBar({currentLevelId}: {currentLevelId: number}) {
  const dispatch = useAppDispatch();
  const tree = useAppSelector(selectCourseTree);
  const labels = useUnitLabels(currentLevelId, unitNameHeight());
  const {unit, scaleSharedValue} = labels;
  const pulse = useAnimatedStyle(() => ({transform: [{scale: scaleSharedValue.get()}]}));
  const styles = useStyleSheet(makeStyles);
  if (!tree || !unit) return null;

  const {course_id} = unit;
  const place = tree.root.children.findIndex(({level_id}) => level_id === currentLevelId);
  const press = ($element_name: string, open: () => void) => () => {
    AnalyticsModule.appClick({$element_name, course_id, level_id: currentLevelId});
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    open();
    hideLevelRedDot();
  };
  function openLevels() {
    readyNavigator()?.navigate('course-stage', {});
    dispatch(updateUser({showingCourseStageEntryTips: false}));
  }

  return (
    <Reanimated.View
      style={[styles.bar, {backgroundColor: GROUNDS.at(place % GROUNDS.length)}, pulse]}
      onLayout={() => dispatch(utilSlice.actions.layoutLevelBar(getStatusBarHeight()))}
    >
      <AnimatedUnitName labels={labels} levelId={currentLevelId} />
      <TouchableScale
        accessibilityLabel={byLang('选择级别', 'Choose a level')}
        activeScale={0.88}
        style={styles.button}
        onPress={press('level-bar-stage', openLevels)}
      >
        <HBase style={styles.level}>{tree.levels[currentLevelId]?.label}</HBase>
        <Glyph name="down" size={scaleSize(14)} color={colors.white} />
      </TouchableScale>
      <View style={styles.seam} />
      <TouchableScale
        accessibilityLabel={Strings.course_list_description}
        activeScale={0.88}
        style={styles.button}
        onPress={press('level-bar-unit-list', () => openUnitDetail(course_id))}
      >
        <Glyph name="list" size={scaleSize(24)} color={colors.white} />
      </TouchableScale>
    </Reanimated.View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    bar: {
      ...currentLevelBarStyle,
      width: scaleSize(PATH_WIDTH),
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: scaleSize(18),
      borderWidth: scaleSize(2),
      borderColor: EDGE,
      boxShadow: `0 ${scaleSize(4)}px 0 rgba(36, 26, 87, 0.35)`,
    },
    button: {width: scaleSize(47), height: '100%', alignItems: 'center', justifyContent: 'center'},
    level: {marginTop: scaleSize(4), fontSize: scaleSize(16), lineHeight: scaleSize(17), color: colors.white},
    seam: {width: scaleSize(2), height: '100%', backgroundColor: EDGE},
  });
