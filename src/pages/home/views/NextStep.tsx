import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle} from 'react-native';
import {omitBy} from 'es-toolkit';
import {scaleSize} from '#/common/ScreenUtils';
import {LinearGradient, type GradientColours} from '#/component/LinearGradient';
import {H15} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';

type Props = GradientColours &
  Pick<ViewProps, 'onLayout'> & {
    text: string;
    textColor?: string;
    /** Size, corners, and the colour of the base. */
    style?: StyleProp<ViewStyle>;
    onClick?: () => void;
  };

/** A button whose coloured face is raised a little above its base. */
export function NextStep({text, textColor = '#ffffff', colors, locations, style, onClick, onLayout}: Props) {
  const given: ViewStyle = StyleSheet.flatten(style) ?? {};
  const base = omitBy(given, (_, name) => /^(margin|padding)/.test(name));
  const face = {borderRadius: given.borderRadius ?? 0, transform: [{translateY: scaleSize(-4)}]};
  return (
    <TouchableScale activeScale={0.97} style={style} onLayout={onLayout} onPress={onClick}>
      <View style={[base, StyleSheet.absoluteFill]} />
      <LinearGradient colors={colors} locations={locations} style={[styles.face, face]}>
        <H15 allowFontScaling={false} style={{color: textColor}}>
          {text}
        </H15>
      </LinearGradient>
    </TouchableScale>
  );
}

const styles = StyleSheet.create({
  face: {...StyleSheet.absoluteFill, overflow: 'hidden', alignItems: 'center', justifyContent: 'center'},
});
