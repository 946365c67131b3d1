import React from 'react';
import {View} from 'react-native';
import {useStyleSheet, scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {Glyph} from '#/component/Glyph';

type Props = {
  /** -1 for a unit without a number. */
  unitIndex: number;
  isReached: boolean;
};

/** Shows a unit's number in the gap before it. */
export function Milestone({unitIndex, isReached}: Props) {
  const styles = useStyleSheet(makeStyles);
  const color = isReached ? colors.ink : colors.white;
  return (
    <View style={styles.post} aria-hidden>
      <View style={styles.line} />
      <View style={[styles.disc, {backgroundColor: isReached ? colors.yellow : colors.violet}]}>
        {unitIndex < 0 ? (
          <Glyph name="puzzle" size={scaleSize(24)} color={color} />
        ) : (
          <HBase style={{fontSize: scaleSize(22), color}}>{unitIndex + 1}</HBase>
        )}
      </View>
      <View style={styles.line} />
    </View>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    post: {alignItems: 'center', gap: s(10)},
    line: {width: s(4), height: s(84), borderRadius: s(2), backgroundColor: 'rgba(255,255,255,0.16)'},
    disc: {
      width: s(42),
      height: s(44),
      paddingBottom: s(3),
      borderRadius: s(21),
      boxShadow: `inset 0 ${s(-3)}px 0 rgba(0,0,0,0.16)`,
      alignItems: 'center',
      justifyContent: 'center',
    },
  }) as const;
