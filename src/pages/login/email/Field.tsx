import React, {useState} from 'react';
import {StyleSheet, TextInput, View, type TextInputProps} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';

type Props = Omit<TextInputProps, 'onFocus' | 'onBlur'> & {
  kind: 'email' | 'password';
  label?: string;
  /** Without it, its line stays empty. */
  hint: string | false;
  hintColor?: string;
  /** In units of the portrait design. */
  height?: number;
  onFocus?(): void;
  onBlur(): void;
};

const ORANGE = '#e8700a';
const kinds = {
  email: {sign: 'mail', entry: {keyboardType: 'email-address', autoComplete: 'email'}},
  password: {sign: 'lock', entry: {secureTextEntry: true}},
} as const;

/** A text field between its label and its hint. */
export function Field({kind, label, hint, hintColor = ORANGE, height = 48, onFocus, onBlur, ...input}: Props) {
  const [isFocused, setFocused] = useState(false);
  const {sign, entry} = kinds[kind];
  const styles = useStyleSheet(makeStyles);
  const idle = hint ? hintColor : colors.cloud;
  return (
    <View>
      {label && <HBase style={styles.label}>{label}</HBase>}
      <View>
        <TextInput
          accessibilityLabel={label ?? input.placeholder}
          autoCapitalize="none"
          autoCorrect={false}
          placeholderTextColor="#949bb0"
          {...entry}
          {...input}
          style={[
            styles.input,
            {height: scaleSize_portrait(height), borderColor: isFocused ? colors.lilac : idle},
            isFocused && styles.focused,
          ]}
          onFocus={() => {
            setFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setFocused(false);
            onBlur();
          }}
        />
        <View style={styles.sign}>
          <Glyph name={sign} size={scaleSize_portrait(20)} color={isFocused ? colors.violet : '#949bb0'} />
        </View>
      </View>
      <HBase accessibilityLiveRegion="polite" style={[styles.hint, {color: hintColor}]}>
        {hint || ''}
      </HBase>
    </View>
  );
}

function makeStyles() {
  const unit = scaleSize_portrait(1);
  return StyleSheet.create({
    label: {marginLeft: 4 * unit, fontSize: 14 * unit, lineHeight: 24 * unit, color: colors.body},
    input: {
      paddingVertical: 0,
      paddingLeft: 42 * unit,
      paddingRight: 12 * unit,
      borderWidth: 2 * unit,
      borderRadius: 14 * unit,
      backgroundColor: colors.cloud,
      fontFamily: appFont(),
      fontSize: 16 * unit,
      color: colors.ink,
      // The border shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    focused: {backgroundColor: colors.white},
    sign: {position: 'absolute', top: 0, bottom: 0, left: 14 * unit, justifyContent: 'center', pointerEvents: 'none'},
    hint: {height: 20 * unit, marginRight: 4 * unit, fontSize: 12 * unit, lineHeight: 20 * unit, textAlign: 'right'},
  });
}
