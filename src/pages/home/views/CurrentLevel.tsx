import React from 'react';
import {View} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {H13} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {sharedStyles} from '../look';
import {hideLevelRedDot, useLevelRedDot} from './levelRedDot';

function openLevels() {
  readyNavigator()?.navigate('course-stage', {});
  hideLevelRedDot();
}

/** The chip that names the kid's level and leads to the others. */
export function CurrentLevel() {
  const label = useAppSelector(state => selectCourseTree(state)?.levels[selectCurrentLevelId(state)]?.label ?? '');
  const hasDot = useLevelRedDot();
  const styles = getStyles();
  return (
    <TouchableScale
      accessibilityRole="button"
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

const getStyles = sharedStyles((size, portrait) => ({
  chip: {
    height: portrait(33),
    marginLeft: portrait(10),
    paddingHorizontal: portrait(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(1),
    borderRadius: portrait(16),
    borderWidth: portrait(2),
    borderColor: colors.white,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
  },
  dot: {
    position: 'absolute',
    top: size(-3),
    right: size(-3),
    width: size(11),
    height: size(11),
    borderRadius: size(5.5),
    borderWidth: size(1),
    borderColor: colors.white,
    backgroundColor: '#fa7070',
  },
}));
