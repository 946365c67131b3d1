import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {FormulaText} from './FormulaText';

interface Props {
  inputHistory: readonly string[];
  deleteHistory(): void;
  getResult(formula: string): void;
}

/** The formulas explained before, newest first. */
export const InputHistory = memo(function InputHistory({inputHistory, deleteHistory, getResult}: Props) {
  const styles = useStyleSheet(makeStyles);
  if (inputHistory.length === 0) return null;
  return (
    <>
      <View style={styles.head}>
        <HBase style={styles.title}>{Strings.search_history}</HBase>
        <TouchableScale
          accessibilityLabel={byLang('清空历史记录', 'Clear history')}
          style={styles.remove}
          onPress={() => deleteHistory()}
        >
          <Glyph name="bin" size={scaleSize(20)} color={colors.white} />
        </TouchableScale>
      </View>
      <View style={styles.chips}>
        {inputHistory.map(formula => (
          <TouchableScale key={formula} activeScale={0.95} style={styles.chip} onPress={() => getResult(formula)}>
            <FormulaText text={formula} wideBlanks={2} fontSize={scaleSize(13)} color={colors.white} />
          </TouchableScale>
        ))}
      </View>
    </>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    title: {fontSize: scaleSize(15), color: colors.white},
    remove: {padding: scaleSize(6), marginRight: -scaleSize(6)},
    chips: {flexDirection: 'row', flexWrap: 'wrap', gap: scaleSize(6)},
    chip: {
      maxWidth: '100%',
      height: scaleSize(28),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(12),
      borderRadius: scaleSize(14),
      backgroundColor: 'rgba(255,255,255, 0.2)',
    },
  });
