import React from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useLeave} from '#/hooks/useLeave';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {FormulaRow, type FormulaRowProps} from './FormulaRow';

interface Props extends FormulaRowProps {
  showKeyboard(): void;
  clearInput(): void;
}

/** The field with the formula, and the back button. */
export function InputHead({showKeyboard, clearInput, ...row}: Props) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <View style={styles.head}>
      <Pressable accessible={false} style={styles.field} onPress={showKeyboard}>
        <Glyph name="search" size={scaleSize(20)} color={colors.mist} style={styles.sign} />
        <FormulaRow {...row} />
        {row.input.inputString.length > 1 && (
          <TouchableScale accessibilityLabel={byLang('清空', 'Clear')} style={styles.clear} onPress={clearInput}>
            <View style={styles.clearDisc}>
              <Glyph name="close" size={scaleSize(12)} color={colors.night} />
            </View>
          </TouchableScale>
        )}
      </Pressable>
      <TouchableScale style={styles.cancel} onPress={() => leave()}>
        <HBase style={styles.cancelText}>{Strings.cancel}</HBase>
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    head: {
      width: scaleSize(375, 750),
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scaleSize(16),
      paddingTop: scaleSize(6, 20),
      paddingBottom: scaleSize(6),
    },
    field: {
      flex: 1,
      minHeight: scaleSize(44),
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scaleSize(12),
      borderRadius: scaleSize(22),
      backgroundColor: 'rgba(31,20,92,0.45)',
    },
    sign: {flexShrink: 0, marginRight: scaleSize(4)},
    clear: {padding: scaleSize(12)},
    clearDisc: {
      width: scaleSize(20),
      height: scaleSize(20),
      borderRadius: scaleSize(10),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.mist,
    },
    cancel: {paddingHorizontal: scaleSize(16), paddingVertical: scaleSize(10)},
    cancelText: {fontSize: scaleSize(16), color: colors.white},
  });
