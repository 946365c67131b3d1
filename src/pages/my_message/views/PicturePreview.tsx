/*
 * Covers the page with one picture, a close layer and a save button. Later siblings lie on top, so
 * the order matters: the close layer covers the picture, and the button comes after it to receive
 * its own taps.
 */
import React from 'react';
import {Image, Pressable, StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, TouchableScale} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {trySaveToAlbum} from '../savePicture';

/** Height of the button, and the space above and below it, in design units. */
const [BUTTON, GAP] = [44, 30];

interface Props {
  /**
   * Serves both as the source of the image and as the argument for saving it.
   */
  previewImg: string;
  /** Width of the area left of the page, which is covered too. */
  left?: number;
  /**
   * Called by a tap on the close layer and by the modal's own close request. The parent must then
   * stop rendering this component.
   */
  close: () => void;
}

/** A message's picture on black. A tap anywhere but on the button closes it. */
export function PicturePreview({previewImg, left = 0, close}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Lifts button and picture alike. In design units the button spans 30 to 74 above this inset,
  // and the picture ends at 44 + 2 * 30 = 104, which leaves a gap of 30 between them.
  const {bottom} = useSafeAreaInsets();
  return (
    <CustomizeModal visible onRequestClose={close} style={[styles.ground, {left: -left}]}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Image
        source={{uri: previewImg}}
        resizeMode="contain"
        style={[styles.picture, {marginBottom: scale(BUTTON + 2 * GAP) + bottom}]}
      />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={byLang('关闭', 'Close')}
        style={StyleSheet.absoluteFill}
        onPress={close}
      />
      <TouchableScale
        activeScale={0.95}
        style={[styles.button, {bottom: scale(GAP) + bottom}]}
        onPress={() => void trySaveToAlbum(previewImg)}
      >
        <H16 style={styles.label}>{Strings.share_save_album}</H16>
      </TouchableScale>
    </CustomizeModal>
  );
}

/**
 * The corner radius is half of BUTTON, 22 for a height of 44, which makes the button's ends round.
 */
const makeStyles = () =>
  StyleSheet.create({
    ground: {zIndex: 2, backgroundColor: 'black'},
    picture: {flex: 1, width: '100%'},
    button: {
      position: 'absolute',
      height: scale(BUTTON),
      justifyContent: 'center',
      paddingHorizontal: scale(20),
      borderWidth: 1,
      borderColor: colors.white,
      borderRadius: scale(BUTTON / 2),
      backgroundColor: 'rgba(0, 0, 0, 0.45)',
    },
    label: {lineHeight: scale(22), color: colors.white},
  });
