import React, {type ReactNode} from 'react';
import {Image, StatusBar, StyleSheet, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {getStatusBarHeight, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {AnswerType} from '#/data/Enumerations';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {CornerClose} from '../gate/CornerClose';
import {InputBoxes} from '../gate/InputBoxes';
import {Keypad, keyLooks} from '../gate/Keypad';
import {useTypedAnswer} from '../gate/useTypedAnswer';
import {H22} from '../StyledText';

/** Props of the gates in both languages. */
export type ModeProps = {
  isLandScape?: boolean;
  /** Where the request came from; reported with every check. */
  entryPoint?: string;
  goBack(): void;
  confirm(answer: string): void;
};

type Props = Pick<ModeProps, 'isLandScape' | 'goBack'> & {
  keyboardwords: readonly string[];
  /** Only its length counts: the number of input boxes. */
  defaultInput: string;
  /** Shows input boxes; without them the tapped keys are marked. */
  isShowInput: boolean;
  verify(input: string): AnswerType;
  /** The prompt. */
  children: ReactNode;
};

const KEY = {width: 78, height: 54, depth: 4, radius: 16};

/** The card with prompt and keypad that the gates of both languages share. */
export function VerifyMode({keyboardwords, defaultInput, isShowInput, isLandScape, goBack, verify, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {input, shakeStyle, onKey} = useTypedAnswer(verify);
  const top = Math.max(unit(16), isLandScape ? 0 : getStatusBarHeight() + unit(6));
  return (
    <View style={styles.screen}>
      <StatusBar hidden translucent backgroundColor="transparent" />
      <Animated.View testID="gate-card" style={[styles.card, isLandScape && styles.wideCard, shakeStyle]}>
        {!isLandScape && <Image source={pictures.gate_guard.source} style={styles.guard} />}
        <View style={styles.question}>
          {isLandScape && <Image source={pictures.gate_badge.source} style={styles.badge} />}
          <H22 accessibilityRole="header" style={styles.title}>
            {Strings.verify_grown_ups}
          </H22>
          {children}
          {isShowInput && (
            <View style={styles.boxes}>
              <InputBoxes count={defaultInput.length} input={input} />
            </View>
          )}
        </View>
        <Keypad
          keys={keyboardwords}
          columns={3}
          size={KEY}
          gap={{row: 10, column: 12}}
          lookOf={digit => (!isShowInput && input.includes(digit) ? keyLooks.violet : keyLooks.plain)}
          onKey={onKey}
        />
      </Animated.View>
      <CornerClose style={[styles.close, {top}]} onPress={goBack} />
    </View>
  );
}

function makeStyles() {
  const {gate_guard: guard, gate_badge: badge} = pictures;
  return StyleSheet.create({
    screen: {flex: 1, alignItems: 'center', justifyContent: 'center'},
    card: {
      alignItems: 'center',
      gap: unit(20),
      marginTop: unit(guard.height - 30),
      padding: unit(26),
      borderRadius: unit(24),
      backgroundColor: colors.white,
      boxShadow: `0 ${unit(5)}px 0 ${colors.cloudEdge}`,
    },
    wideCard: {flexDirection: 'row', marginTop: 0, padding: unit(20), gap: unit(8)},
    guard: {position: 'absolute', top: unit(10 - guard.height), width: unit(guard.width), height: unit(guard.height)},
    badge: {width: unit(badge.width), height: unit(badge.height)},
    question: {width: unit(258), alignItems: 'center', gap: unit(6)},
    title: {color: colors.ink},
    boxes: {marginTop: unit(8)},
    close: {right: unit(16), backgroundColor: colors.white},
  });
}
