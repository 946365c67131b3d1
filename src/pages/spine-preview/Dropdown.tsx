import React, {useState} from 'react';
import {ScrollView, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';

type Props = {
  /** Shown until a name is chosen. */
  placeholder: string;
  names: readonly string[];
  onChoose: (name: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** A field that unfolds a list of names below it. */
export function Dropdown({placeholder, names, onChoose, style}: Props) {
  const styles = useStyleSheet(makeStyles);
  const [isOpen, setOpen] = useState(false);
  const [chosen, setChosen] = useState<string>();

  function choose(name: string) {
    setOpen(false);
    onChoose(name);
    setChosen(name);
  }

  return (
    <View style={style}>
      <TouchableScale
        accessibilityLabel={placeholder}
        accessibilityState={{expanded: isOpen}}
        style={[styles.row, styles.field]}
        onPress={() => setOpen(!isOpen)}
      >
        <H17 numberOfLines={1} style={[styles.name, !chosen && styles.placeholder]}>
          {chosen ?? placeholder}
        </H17>
        <Glyph name={isOpen ? 'up' : 'down'} size={scaleSize(16)} color={colors.mute} />
      </TouchableScale>
      {isOpen && (
        <ScrollView style={styles.list}>
          {names.map(name => (
            <TouchableScale key={name} style={styles.row} onPress={() => choose(name)}>
              <H17 numberOfLines={1} style={styles.name}>
                {name}
              </H17>
            </TouchableScale>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    field: {borderRadius: scaleSize(6), backgroundColor: colors.white},
    row: {flexDirection: 'row', alignItems: 'center', height: scaleSize(44), paddingHorizontal: scaleSize(10)},
    name: {flex: 1, color: colors.ink},
    placeholder: {color: colors.mute},
    list: {
      maxHeight: scaleSize(220),
      marginTop: scaleSize(4),
      borderRadius: scaleSize(6),
      backgroundColor: colors.white,
    },
  });
