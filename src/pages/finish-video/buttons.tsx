import React, {useState, type ReactNode} from 'react';
import {Image, StyleSheet, type ViewStyle} from 'react-native';
import Reanimated, {ZoomIn} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {useCountdown} from '#/component/FinishVideo/useCountdown';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

type Picture = typeof pictures.finish_next_part;
type Looks = {picture: Picture; pressed: Picture};

function PictureButton({
  picture,
  pressed,
  label,
  style,
  onPress,
  children,
}: Looks & {
  label?: string;
  style?: ViewStyle;
  onPress: () => void;
  children?: (isPressed: boolean) => ReactNode;
}) {
  const [isPressed, setPressed] = useState(false);
  const {source, width, height} = isPressed ? pressed : picture;
  const size = {width: scaleSize(width), height: scaleSize(height)};
  return (
    <Reanimated.View entering={ZoomIn} style={style}>
      <TouchableScale
        accessibilityRole="button"
        accessibilityLabel={label}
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

export const ResetButton = ({onPress}: {onPress: () => void}) => (
  <PictureButton
    picture={pictures.finish_replay_part}
    pressed={pictures.finish_replay_part_pressed}
    label={Strings.video_replay}
    onPress={onPress}
  />
);

export function NextGameButton({onPress}: {onPress: () => void}) {
  const seconds = useCountdown(onPress);
  const {label, next} = useStyleSheet(makeStyles);
  return (
    <PictureButton
      picture={pictures.finish_next_part}
      pressed={pictures.finish_next_part_pressed}
      style={next}
      onPress={onPress}
    >
      {isPressed => (
        <HBase style={[label, isPressed && styles.sunk]}>
          {byLang('下一环节', 'Next part ')}
          {seconds}s
        </HBase>
      )}
    </PictureButton>
  );
}

const styles = StyleSheet.create({button: {alignItems: 'center', justifyContent: 'center'}, sunk: {top: 3}});
const makeStyles = () =>
  StyleSheet.create({
    next: {marginLeft: scaleSize(20)},
    label: {marginBottom: scaleSize(6), fontSize: scaleSize(22), lineHeight: scaleSize(30), color: 'white'},
  });
