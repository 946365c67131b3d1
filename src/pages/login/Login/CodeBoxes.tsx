import React, {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H30} from '#/component';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {Strings} from '#/resource/Strings';
import {FIELD} from './look';
import {CODE_LENGTH} from './rules';

type Props = {
  code: string;
  /** The boxes shake each time this increases. */
  failures: number;
  onChange(text: string): void;
  onSubmit(): void;
};

const shake = (reach: number): Keyframe[] =>
  [0, -1, 1, -0.6, 0.6, 0].map(x => ({transform: [{translateX: x * reach}]}));
const blink: Keyframe[] = [{opacity: 1}, {opacity: 0}];
const popIn: Keyframe[] = [{transform: [{scale: 0.4}]}, {transform: [{scale: 1.2}]}, {transform: [{scale: 1}]}];

/** A box for each digit; an invisible text field over them takes the input. */
export function CodeBoxes({code, failures, onChange, onSubmit}: Props) {
  const [isFocused, setFocused] = useState(false);
  const [earlierFailures] = useState(failures);
  const styles = useStyleSheet(makeStyles);
  const reach = failures > earlierFailures ? unit(10) : 0;
  return (
    <View>
      <Keyframes key={failures} aria-hidden frames={shake(reach)} duration={400} style={styles.row}>
        {Array.from({length: CODE_LENGTH}, (_, i) => {
          const isNext = isFocused && i === code.length;
          return (
            <View key={i} style={[styles.box, isNext && styles.next]}>
              {isNext && <Keyframes frames={blink} duration={550} loop="alternate" style={styles.caret} />}
              {i < code.length && (
                <Keyframes frames={popIn} duration={180}>
                  <H30 style={styles.digit}>{code[i]}</H30>
                </Keyframes>
              )}
            </View>
          );
        })}
      </Keyframes>
      <TextInput
        accessibilityLabel={Strings.login_enter_code}
        autoFocus
        caretHidden
        keyboardType="numeric"
        autoComplete="one-time-code"
        maxLength={CODE_LENGTH}
        value={code}
        style={styles.field}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', gap: unit(12)},
    box: {
      flex: 1,
      height: unit(FIELD.height),
      alignItems: 'center',
      justifyContent: 'center',
      borderBottomWidth: unit(4),
      borderRadius: unit(16),
      borderColor: colors.mist,
      backgroundColor: colors.white,
    },
    next: {borderColor: colors.yellow},
    caret: {width: unit(3), height: unit(26), borderRadius: unit(2), backgroundColor: colors.violet},
    digit: {color: colors.ink},
    // iOS sends no touches to a fully transparent view.
    field: {...StyleSheet.absoluteFill, opacity: 0.02, color: 'transparent'},
  });
