import React from 'react';
import {StyleSheet} from 'react-native';
import {LEVEL_ID_BASE} from '#/common/Constants';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';

/** Shows the kid's level, and opens the list of levels. */
export function CurrentLevel() {
  const styles = useStyleSheet(makeStyles);
  const level = useAppSelector(selectCurrentLevelId) - LEVEL_ID_BASE;
  return (
    <TouchableScale style={styles.chip} onPress={() => readyNavigator()?.navigate('course-stage')}>
      <HBase allowFontScaling={false} style={styles.text}>
        {byLang(`当前级别 L${level}`, `Now on L${level}`)}
      </HBase>
      <Glyph name="right" size={scaleSize(9)} color={colors.violet} />
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    chip: {
      width: scaleSize(103),
      height: scaleSize(31),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(5),
      borderRadius: scaleSize(15.5),
      borderWidth: scaleSize(1),
      borderColor: colors.violet,
    },
    text: {fontSize: scaleSize(13), color: colors.violet},
  });
