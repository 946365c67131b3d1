import React, {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {FRACTION_KEY} from '../data/formulaInput';
import {KeyboardCon, signKey} from './KeyboardCon';
import {KeyboardItem, type KeyHandlers} from './KeyboardItem';

/** The keys, below a link to the supported kinds of formulas. A tap between the keys does nothing. */
export function KeyArea(handlers: KeyHandlers) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const [fraction] = useState(() => ({...signKey(FRACTION_KEY, 'fraction', 32), label: byLang('分数', 'Fraction')}));
  return (
    <Pressable accessible={false} style={[styles.area, {paddingBottom: bottom}]}>
      <View style={styles.keys}>
        <View style={styles.line}>
          <TouchableScale style={styles.link} onPress={() => readyNavigator()?.navigate('Answer')}>
            <HBase style={styles.linkText}>{byLang('可支持的讲解题型', 'What can be explained')}</HBase>
            <Glyph name="question" size={scaleSize(16)} color={colors.night} />
          </TouchableScale>
          <KeyboardItem itemInfo={fraction} {...handlers} />
        </View>
        <KeyboardCon {...handlers} />
      </View>
    </Pressable>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    area: {
      alignItems: 'center',
      paddingTop: scaleSize(8),
      borderTopLeftRadius: scaleSize(20),
      borderTopRightRadius: scaleSize(20),
      backgroundColor: '#ece8ff',
    },
    keys: {minWidth: scaleSize(375)},
    line: {flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginLeft: scaleSize(6)},
    link: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(6), padding: scaleSize(10)},
    linkText: {fontSize: scaleSize(14), color: colors.night},
  });
