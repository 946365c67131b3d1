import React, {useState, type ReactNode} from 'react';
import {Image, StyleSheet, type ViewStyle} from 'react-native';
import Reanimated, {ZoomIn} from 'react-native-reanimated';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {useCountdown} from './useCountdown';

type Picture = typeof pictures.finish_next;
type Look = {
  picture: Picture;
  /** Shown while the button is pressed. Without this picture the button shrinks. */
  pressed?: Picture;
  /** Scales its lengths. */
  unit(length: number): number;
  onPress(): void;
};

function PictureButton({
  picture,
  pressed,
  unit,
  label,
  style,
  onPress,
  children,
}: Look & {label?: string; style?: ViewStyle; children?: (isPressed: boolean) => ReactNode}) {
  const [isPressed, setPressed] = useState(false);
  const {source, width, height} = (isPressed && pressed) || picture;
  const size = {width: unit(width), height: unit(height)};
  return (
    <Reanimated.View entering={ZoomIn} style={style}>
      <TouchableScale
        accessibilityLabel={label}
        activeScale={pressed ? undefined : 0.95}
        style={[styles.button, size]}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
      >
        <Image source={source} style={[StyleSheet.absoluteFill, size]} />
        {children?.(isPressed)}
      </TouchableScale>
    </Reanimated.View>
  );
}

export const ResetButton = (look: Look) => <PictureButton {...look} label={Strings.video_replay} />;

/** Calls `onPress` by itself when its countdown ends. */
export function NextGameButton({text, ...look}: Look & {text: string}) {
  const seconds = useCountdown(look.onPress);
  const {unit, pressed} = look;
  const size = {marginBottom: unit(6), fontSize: unit(22), lineHeight: unit(30)};
  return (
    <PictureButton {...look} style={{marginLeft: unit(20)}}>
      {isPressed => (
        <HBase style={[styles.label, size, isPressed && pressed && styles.sunk]}>
          {text}
          {seconds}s
        </HBase>
      )}
    </PictureButton>
  );
}

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center'},
  label: {color: 'white'},
  sunk: {top: 3},
});
