import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View, type ImageRequireSource, type StyleProp, type ViewStyle} from 'react-native';
import {colors} from '#/common/theme';
import {ClosePicture} from '#/component/ClosePicture';
import {DimmedPage} from './DimmedPage';

/** How far the picture and the close button rise above the card, in design units. */
const RISE = 40;

interface Props {
  /** Scales the card's lengths. */
  unit(length: number): number;
  picture: {source: ImageRequireSource; width: number; height: number};
  /** Of the card. */
  style?: StyleProp<ViewStyle>;
  /** Without it there is no close button. */
  onClose?: () => void;
  children: ReactNode;
}

/** A white card over the dimmed screen, with a picture across its upper edge. */
export const PictureCard = ({unit, picture: {source, width, height}, style, onClose, children}: Props) => (
  <DimmedPage>
    <View style={[styles.popup, {paddingVertical: unit(RISE)}]}>
      <View style={[styles.card, {width: unit(285), height: unit(230), borderRadius: unit(20)}, style]}>
        {children}
      </View>
      <Image source={source} style={[styles.picture, {width: unit(width), height: unit(height)}]} />
      {onClose && <ClosePicture size={unit(28)} style={styles.close} onPress={onClose} />}
    </View>
  </DimmedPage>
);

const styles = StyleSheet.create({
  popup: {alignItems: 'center'},
  card: {alignItems: 'center', backgroundColor: colors.white},
  picture: {position: 'absolute', top: 0},
  close: {position: 'absolute', top: 0, right: 0},
});
