import React from 'react';
import {Image, StyleSheet, View, type ImageSourcePropType, type ImageStyle, type ViewStyle} from 'react-native';
import {TouchableScale} from '#/component';

type Props = {
  /** `label` repeats the drawn words for screen readers. */
  picture: {source: ImageSourcePropType; label: string; style: ImageStyle};
  /** `style` gives its size and its distance from the picture's upper or lower edge. */
  button: {label: string; style: ViewStyle};
  onPress(): void;
};

/** A prompt that is one picture, with an invisible touch area over the button drawn in it. */
export const PicturePrompt = ({picture, button, onPress}: Props) => (
  <View style={styles.prompt}>
    <Image accessible accessibilityLabel={picture.label} source={picture.source} style={picture.style} />
    <TouchableScale accessibilityLabel={button.label} style={[styles.button, button.style]} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({prompt: {alignItems: 'center'}, button: {position: 'absolute'}});
