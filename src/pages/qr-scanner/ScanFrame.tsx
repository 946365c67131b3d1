import React, {type ReactNode} from 'react';
import {StyleSheet, View, type TextProps} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';

// In design units. The frame surrounds the window.
const TOP = 158;
const WINDOW = 268;
const FRAME = 288;
const EDGE = (FRAME - WINDOW) / 2;

/** One corner in each direction of a square of `FRAME` units. */
const corners = [
  [1, 1],
  [-1, 1],
  [-1, -1],
  [1, -1],
] as const;
const cornerPath = corners
  .map(([right, down]) => {
    const x = (offset: number) => (right > 0 ? offset : FRAME - offset);
    const y = (offset: number) => (down > 0 ? offset : FRAME - offset);
    return `M${x(5)} ${y(44)}V${y(21)}Q${x(5)} ${y(5)} ${x(21)} ${y(5)}H${x(44)}`;
  })
  .join('');

/** White text in the size used over the camera's picture. */
export function Note({style, ...rest}: TextProps) {
  const styles = useStyleSheet(makeStyles);
  return <HBase {...rest} style={[styles.note, style]} />;
}

type Props = {
  /** Shown in the middle of the frame, which is dimmed if `isDim`. */
  warning?: string;
  isDim?: boolean;
  /** Below the window. */
  children: ReactNode;
};

/** Dims the page around a transparent window for the code, and draws a frame around that. */
export function ScanFrame({warning, isDim = false, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.veil, styles.top]} />
      <View style={styles.row}>
        <View style={[styles.veil, styles.rest]} />
        <View style={styles.window} />
        <View style={[styles.veil, styles.rest]} />
      </View>
      <View style={[styles.veil, styles.rest, styles.foot]}>{children}</View>
      <View style={styles.frame}>
        {warning && (
          <View style={[styles.place, isDim && styles.veil]}>
            <View style={[styles.warning, !isDim && styles.ground]}>
              <Glyph name="warning" size={scaleSize(48)} color={colors.white} />
              <Note>{warning}</Note>
            </View>
          </View>
        )}
        <Svg width={scaleSize(FRAME)} height={scaleSize(FRAME)} viewBox={`0 0 ${FRAME} ${FRAME}`}>
          <Path d={cornerPath} fill="none" stroke={colors.yellow} strokeWidth={6} strokeLinecap="round" />
        </Svg>
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    veil: {backgroundColor: 'rgba(0,0,0,0.5)'},
    top: {height: scaleSize(TOP)},
    row: {flexDirection: 'row', height: scaleSize(WINDOW)},
    rest: {flex: 1},
    window: {width: scaleSize(WINDOW)},
    foot: {
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: scaleSize(25),
      paddingBottom: scaleSize(130),
    },
    frame: {
      position: 'absolute',
      top: scaleSize(TOP - EDGE),
      alignSelf: 'center',
      width: scaleSize(FRAME),
      height: scaleSize(FRAME),
    },
    place: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(20),
    },
    warning: {alignItems: 'center', gap: scaleSize(8), padding: scaleSize(16), borderRadius: scaleSize(20)},
    // White text would not be readable over a card.
    ground: {backgroundColor: 'rgba(0,0,0,0.75)'},
    note: {fontSize: scaleSize(14), lineHeight: scaleSize(20), textAlign: 'center', color: colors.white},
  });
