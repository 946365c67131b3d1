import React from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H17} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {byLang} from '#/utils';

const rates = [0.75, 1, 1.25, 1.5, 2];

/** "1.0x", "1.25x" */
export const rateText = (rate: number) => `${rate.toFixed(Number.isInteger(rate * 10) ? 1 : 2)}x`;

type Props = {current: number; onChoose(rate: number): void; onCancel(): void};

export function RateSheet({current, onChoose, onCancel}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={byLang('关闭', 'Close')}
        style={styles.backdrop}
        onPress={onCancel}
      />
      <View style={styles.sheet}>
        {rates.map(rate => (
          <TouchableScale
            key={rate}
            aria-selected={rate === current}
            style={[styles.row, rate === current && styles.chosen]}
            onPress={() => onChoose(rate)}
          >
            <H17 style={rate === current ? styles.chosenText : styles.text}>{rateText(rate)}</H17>
          </TouchableScale>
        ))}
        <BottomSafeSub />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    backdrop: {flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.4)'},
    sheet: {
      position: 'absolute',
      bottom: 0,
      alignSelf: 'center',
      width: '100%',
      maxWidth: scaleSize_portrait(420),
      gap: scaleSize_portrait(4),
      padding: scaleSize_portrait(12),
      borderTopLeftRadius: scaleSize_portrait(20),
      borderTopRightRadius: scaleSize_portrait(20),
      backgroundColor: colors.white,
    },
    row: {height: scaleSize_portrait(44), justifyContent: 'center', borderRadius: scaleSize_portrait(22)},
    chosen: {backgroundColor: colors.yellow},
    text: {textAlign: 'center', color: colors.body},
    chosenText: {textAlign: 'center', color: colors.ink},
  });
