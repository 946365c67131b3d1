import React, {createContext, useContext} from 'react';
import {
  StyleSheet,
  Text as WebText,
  TextInput as WebTextInput,
  type TextInputProps,
  type TextProps,
  type TextStyle,
} from 'react-native';
import {device} from '../device';
import {useWindowDimensions} from './Dimensions';

/** The factor of the text around an inner text, which it takes over. */
const Around = createContext<number | undefined>(undefined);

type Props = Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier' | 'style'>;

/** The style in the size that the system's settings ask for, and its factor. */
function useScaled({allowFontScaling = true, maxFontSizeMultiplier, style}: Props) {
  const {fontScale} = useWindowDimensions();
  const around = useContext(Around);
  const factor = around ?? (allowFontScaling ? Math.min(fontScale, maxFontSizeMultiplier || Infinity) : 1);
  const {fontSize = around ? undefined : 14, lineHeight}: TextStyle = StyleSheet.flatten(style) ?? {};
  const scaled = {
    ...(fontSize && {fontSize: fontSize * factor}),
    ...(lineHeight && {lineHeight: lineHeight * factor}),
  };
  return {factor, style: [style, scaled]};
}

function ScaledText(props: TextProps) {
  const {factor, style} = useScaled(props);
  return (
    <Around value={factor}>
      <WebText {...props} style={style} />
    </Around>
  );
}
const ScaledTextInput = (props: TextInputProps) => <WebTextInput {...props} style={useScaled(props).style} />;

// Chosen at the start: most phones have normal letters, and a screen has hundreds of texts.
const isScaled = device.settings.fontScale !== 1;
export const Text = isScaled ? ScaledText : WebText;
export const TextInput = isScaled ? ScaledTextInput : WebTextInput;
