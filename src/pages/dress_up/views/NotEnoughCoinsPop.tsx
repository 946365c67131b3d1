/*
 * Covers its parent with a dimmed layer and a card saying that the coins don't suffice. The parent
 * owns `isShow`: the button merely calls `hide`, and the popup goes when the parent passes false.
 * The sound follows the same prop through an effect.
 */
import React, {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import Reanimated, {FadeIn, FadeOut, ZoomIn, ZoomOut} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {H12, H15, H18} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import {Strings} from '#/resource/Strings';
import {SoundService, VoiceType} from '#/service/SoundService';

type Props = {
  isShow: boolean;
  isLandscape: boolean;
  btnColor: string;
  /** Called by the button. */
  hide: () => void;
};

export function NotEnoughCoinsPop({isShow, isLandscape, btnColor, hide}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Both are components, picked by orientation. Their names start with a capital so that JSX takes
  // them as components and not as tags.
  const [Title, Words] = isLandscape ? [H15, H12] : [H18, H15];
  // The cleanup runs when `isShow` turns false and also on unmounting, so the sound doesn't
  // outlast the popup.
  useEffect(() => {
    // While hidden there is nothing to stop, so no cleanup is registered.
    if (!isShow) return undefined;
    SoundService.getInstance().playEffect(VoiceType.NOT_ENOUGH_COINS);
    return () => SoundService.getInstance().stopEffect(VoiceType.NOT_ENOUGH_COINS);
  }, [isShow]);
  // The component stays mounted while hidden. Only the views are removed, which starts their exit
  // animations. The layer has no press handler, so a tap beside the card doesn't close it.
  return (
    isShow && (
      <Reanimated.View entering={FadeIn} exiting={FadeOut} style={styles.layer}>
        <Reanimated.View entering={ZoomIn} exiting={ZoomOut} style={styles.card}>
          <Title style={styles.title}>{Strings.dress_not_enough_coins}</Title>
          <Words style={styles.text}>{Strings.dress_not_enough_coin_tips}</Words>
          <TouchableScale
            activeScale={0.99}
            activeOpacity={0.9}
            style={[styles.button, {backgroundColor: btnColor}]}
            onPress={hide}
          >
            <Title style={styles.label}>{Strings.dress_go_get_coins}</Title>
          </TouchableScale>
        </Reanimated.View>
      </Reanimated.View>
    )
  );
}

/**
 * The layer's zIndex of 999 outranks the 98 of the layer in `Tips` where both share a parent.
 */
const makeStyles = () =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      zIndex: 999,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.7)',
    },
    card: {
      width: scaleSize(300, 420),
      alignItems: 'center',
      padding: scaleSize(28),
      borderRadius: scaleSize(24),
      backgroundColor: 'white',
    },
    title: {color: '#1f273e'},
    text: {marginTop: scaleSize(12), marginBottom: scaleSize(24), textAlign: 'center', lineHeight: scaleSize(22, 26)},
    button: {
      minWidth: scaleSize(190, 240),
      height: scaleSize(48, 56),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scaleSize(24),
      borderRadius: scaleSize(28),
    },
    label: {color: 'white'},
  });
