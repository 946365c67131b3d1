/*
 * Draws the white cards of the settings, row by row. `Group` puts lines between the entries, and
 * `Row` chooses between a switch and a tappable row by the shape of the entry. Text sizes come
 * from `useTexts`, which other views can share. Sizes that depend on the screen are in
 * `makeStyles`, and the fixed styles are in `styles`.
 */
import React, {type ComponentProps} from 'react';
import {StyleSheet, Switch, TouchableOpacity, View} from 'react-native';
import {isTabletDevice, scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H13, H15, H17, H20, H8} from '#/component';
import {Glyph} from '#/component/Glyph';
import {RedDot} from '#/component/RedDot';
import type {GlyphName} from '#/resource/glyphs';

/**
 * Without `press` the row is plain text: it is disabled and has no button role.
 */
type TapRow = {
  label: string;
  press?: () => void;
  note?: string;
  /** Marks the note as news. */
  isNew?: boolean;
  hasArrow?: boolean;
  /** An icon after the label, with its own action. */
  icon?: {name: GlyphName; label: string; press: () => void};
  /** Text of a bubble that points at the label. */
  hint?: string;
};
/**
 * `change` must lead to a new `isOn`, since the row keeps no state of its own.
 */
type SwitchRow = {label: string; isOn: boolean; change: (isOn: boolean) => void};
export type RowEntry = TapRow | SwitchRow;

const track = {true: 'rgb(75, 216, 101)', false: 'rgb(212, 215, 213)'};

const texts = {
  hd: {Label: H10, Note: H8},
  // The landscape design shrinks to half its size there.
  hdPhone: {Label: H20, Note: H17},
  portrait: {Label: H15, Note: H13},
};
/**
 * Three cases: portrait, HD on a tablet and HD on a phone. A tablet outside of HD mode gets the
 * portrait sizes.
 */
export function useTexts() {
  if (!useHdMode()) return texts.portrait;
  return isTabletDevice() ? texts.hd : texts.hdPhone;
}

function Label(props: ComponentProps<typeof H15>) {
  const {Label: Sized} = useTexts();
  // The caller's props come after the line limit and its style after the ink color, so both can be
  // overridden.
  return <Sized numberOfLines={1} {...props} style={[styles.label, props.style]} />;
}

/**
 * The native switch is controlled: if `isOn` stays the same after a change, it goes back to its
 * old position.
 */
function ToggleRow({label, isOn, change}: SwitchRow) {
  const sheet = useStyleSheet(makeStyles);
  return (
    <View style={sheet.row}>
      <Label>{label}</Label>
      <View style={styles.end}>
        <Switch
          accessibilityLabel={label}
          value={isOn}
          trackColor={track}
          thumbColor={colors.white}
          onValueChange={change}
        />
      </View>
    </View>
  );
}

/**
 * The triangle lies outside the bubble's left edge and is turned by a quarter, so that it points
 * at the label before it.
 */
function Hint({text}: {text: string}) {
  const sheet = useStyleSheet(makeStyles);
  const {Note} = useTexts();
  return (
    <View style={sheet.hint}>
      <Glyph name="triangle" size={scaleSize(18)} color={colors.yellow} style={sheet.tip} />
      <Note numberOfLines={1} style={styles.label}>
        {text}
      </Note>
    </View>
  );
}

/**
 * The arrow shows unless `hasArrow` is false, even on a row without `press`. The icon is a
 * touchable inside the row's touchable; the inner one takes the tap, so explaining a row does not
 * also press it.
 */
function PressRow({label, press, note, isNew = false, hasArrow = true, icon, hint}: TapRow) {
  const sheet = useStyleSheet(makeStyles);
  const {Note} = useTexts();
  return (
    <TouchableOpacity
      accessibilityRole={press && 'button'}
      disabled={!press}
      activeOpacity={0.6}
      style={sheet.row}
      onPress={press}
    >
      <Label>{label}</Label>
      {icon && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={icon.label}
          style={sheet.icon}
          onPress={icon.press}
        >
          <Glyph name={icon.name} size={scaleSize(16)} color={colors.mute} />
        </TouchableOpacity>
      )}
      {hint && <Hint text={hint} />}
      <View style={styles.end}>
        <View style={isNew && sheet.news}>
          <Note numberOfLines={1} style={styles.note}>
            {note}
          </Note>
          {isNew && <RedDot size={8} offset={[-3, 0]} />}
        </View>
        {hasArrow && <Glyph name="right" size={scaleSize(16)} color={colors.line} />}
      </View>
    </TouchableOpacity>
  );
}

/**
 * The mere presence of the key `change` makes a switch, so a tappable entry must not carry it, not
 * even as undefined.
 */
const Row = (row: RowEntry) => ('change' in row ? <ToggleRow {...row} /> : <PressRow {...row} />);

/** A white card of rows. */
export function Group({rows}: {rows: RowEntry[]}) {
  // The label is the React key, so labels must differ within a group. Three rows get two lines, as
  // none stands above the first.
  const sheet = useStyleSheet(makeStyles);
  return (
    <View style={sheet.card}>
      {rows.map((row, index) => (
        <React.Fragment key={row.label}>
          {index > 0 && <View style={sheet.line} />}
          <Row {...row} />
        </React.Fragment>
      ))}
    </View>
  );
}

/**
 * `end` takes the remaining width and pushes its content to the right edge.
 */
const styles = StyleSheet.create({
  label: {color: colors.ink},
  note: {color: colors.mute},
  end: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
});

/**
 * The line's left margin equals the left padding of a row, so it begins under the label. `news`
 * leaves room on the right for the red dot.
 */
const makeStyles = () =>
  StyleSheet.create({
    card: {
      overflow: 'hidden',
      marginBottom: scaleSize(15, 18),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    row: {
      height: scaleSize(60, 54),
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scaleSize(25),
      paddingRight: scaleSize(20),
    },
    line: {height: 1, marginLeft: scaleSize(25), backgroundColor: colors.cloud},
    icon: {padding: scaleSize(8)},
    news: {paddingRight: scaleSize(10)},
    hint: {
      justifyContent: 'center',
      height: scaleSize(26),
      marginLeft: scaleSize(16),
      paddingHorizontal: scaleSize(10),
      borderRadius: scaleSize(13),
      backgroundColor: colors.yellow,
    },
    tip: {position: 'absolute', left: scaleSize(-11), transform: [{rotate: '90deg'}]},
  });
