import React, {useEffect, useImperativeHandle, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';

const HEIGHT = 33;
/** In ms. */
const SLIDE = 250;
const STAY = 2000;

export interface HintHandle {
  play(): void;
}

/** A line that slides up from the bottom edge, stays for a while and slides back. */
export function Hint({text, ref}: {text: string; ref: Ref<HintHandle>}) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const [phase, setPhase] = useState<'up' | 'down'>();
  useImperativeHandle(ref, () => ({play: () => setPhase('up')}), []);
  useEffect(() => {
    if (!phase) return undefined;
    const isUp = phase === 'up';
    const timer = setTimeout(() => setPhase(isUp ? 'down' : undefined), isUp ? SLIDE + STAY : SLIDE);
    return () => clearTimeout(timer);
  }, [phase]);
  if (!phase) return null;

  const height = scaleSize(HEIGHT) + bottom;
  const places = [height, 0].map(translateY => ({transform: [{translateY}]}));
  return (
    <View style={[styles.edge, {height}]}>
      <Keyframes
        accessibilityRole="alert"
        frames={phase === 'up' ? places : places.reverse()}
        duration={SLIDE}
        style={[styles.hint, {height, paddingBottom: bottom}]}
      >
        <HBase style={styles.text}>{text}</HBase>
      </Keyframes>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    edge: {position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden', pointerEvents: 'none'},
    hint: {alignItems: 'center', justifyContent: 'center', backgroundColor: colors.deepRed},
    text: {fontSize: scaleSize(15), color: colors.white},
  });
