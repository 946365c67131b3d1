import React from 'react';
import {View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {Glyph} from '#/component/Glyph';
import {useUnitLabels} from '#/pages/home/views/useUnitLabels';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {AnimatedTitle} from './AnimatedTitle';

const SLIDE = 40;

/** The bar above the strip: the level and the unit in view, with buttons to the lists of both. */
export function LevelBar({levelId}: {levelId: number}) {
  const styles = useStyleSheet(makeStyles);
  const level = useAppSelector(state => selectCourseTree(state)?.levels[levelId]);
  const labels = useUnitLabels(levelId, scaleSize(SLIDE));
  if (!level || !labels.unit) return null;

  const named = {course_id: labels.unit.course_id, level_id: levelId};
  return (
    <View style={styles.bar}>
      <TouchableScale
        accessibilityLabel={byLang(`${level.label}，切换级别`, `${level.label}, change level`)}
        activeScale={0.93}
        style={[styles.button, styles.stage]}
        sensorsdataparams={{$element_name: 'level-bar-stage', ...named}}
        onPress={() => readyNavigator()?.navigate('course-stage')}
      >
        <HBase style={styles.level}>{level.label}</HBase>
        <Glyph name="right" size={scaleSize(16)} color={colors.violet} />
      </TouchableScale>
      <AnimatedTitle labels={labels} />
      <TouchableScale
        accessibilityLabel={byLang('单元列表', 'All units')}
        activeScale={0.9}
        style={styles.button}
        sensorsdataparams={{$element_name: 'level-bar-unit-list', ...named}}
        onPress={() => readyNavigator()?.navigate('unit-list')}
      >
        <Glyph name="list" size={scaleSize(24)} color={colors.violet} />
      </TouchableScale>
    </View>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    bar: {
      position: 'absolute',
      top: s(104),
      alignSelf: 'center',
      height: s(60),
      paddingHorizontal: s(8),
      gap: s(16),
      borderRadius: s(30),
      backgroundColor: colors.violet,
      boxShadow: `0 ${s(5)}px 0 #35249a`,
      flexDirection: 'row',
      alignItems: 'center',
    },
    button: {
      minWidth: s(44),
      height: s(44),
      borderRadius: s(22),
      backgroundColor: colors.white,
      boxShadow: `inset 0 ${s(-3)}px 0 ${colors.mist}`,
      paddingBottom: s(2),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
    },
    stage: {paddingLeft: s(18), paddingRight: s(10), gap: s(4)},
    level: {fontSize: s(22), color: colors.violet},
  }) as const;
