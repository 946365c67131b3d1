import React, {useEffect, useMemo, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, TouchableScale} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {textOf} from '#/component/DataElement/fields';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import type {PopupViewProps} from '#/data/types/popup';
import {useTimeout} from '#/hooks/useTimeout';
import {motions} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {fillMotion} from '#/utils/fillMotion';
import {useAnswer} from '../notice/useFirstPress';

/** In ms after the popup has opened. */
const LOCK_OPENS = 830;
const BUTTON_COMES = 1100;
const WORDS_COME = 1500;

const fadeIn: Keyframe[] = [{opacity: 0}, {opacity: 1}];

/** A padlock that springs open, and then stays open until the popup closes. */
function Lock() {
  const styles = useStyleSheet(makeStyles);
  const [isOpen, setOpen] = useState(false);
  const opening = useRef<LottieView>(null);
  const idle = useRef<LottieView>(null);
  useTimeout(() => opening.current?.play(), LOCK_OPENS);
  useEffect(() => {
    if (isOpen) idle.current?.play();
  }, [isOpen]);

  const look = {autoPlay: false, style: styles.lock};
  if (isOpen) return <LottieView key="idle" ref={idle} source={motions.lockIdle} loop {...look} />;
  return (
    <LottieView
      key="opening"
      ref={opening}
      source={motions.lockOpen}
      loop={false}
      onAnimationFinish={isCancelled => !isCancelled && setOpen(true)}
      {...look}
    />
  );
}

/** Announces the next mode of a game. Only its button closes it. */
export function UnlockGameNewMode({data, hide}: PopupViewProps<'UnlockGameNewMode'>) {
  const styles = useStyleSheet(makeStyles);
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const frame = useMemo(() => fillMotion('popupUI', isChinese ? {'mode_en.png': 'mode_ch.png'} : {}), [isChinese]);
  const framePlayer = useRef<LottieView>(null);
  const answer = useAnswer(hide);
  useEffect(() => framePlayer.current?.play(), []);

  const {CONFIRM_BUTTON_ZH, CONFIRM_BUTTON_EN} = Images.GAME;
  return (
    <CustomizeModal animatableVisibility>
      <View style={styles.popup}>
        <LottieView ref={framePlayer} source={frame} autoPlay={false} loop={false} style={styles.frame} />
        <Lock />
        <View style={styles.foot}>
          <Keyframes frames={fadeIn} duration={100} delay={WORDS_COME} style={styles.words}>
            <H16 numberOfLines={1} style={styles.mode}>
              {textOf(data?.modeName)}
            </H16>
            <H16 style={styles.text}>{Strings.game_unlock_mode}</H16>
          </Keyframes>
          <TouchableScale
            accessibilityLabel={byLang('知道了', 'Got it')}
            activeScale={0.99}
            onPress={answer(data?.callback)}
          >
            {/* Only the picture fades in, so that the button accepts taps before it is visible. iOS ignores taps on a
                transparent view. */}
            <Keyframes frames={fadeIn} duration={100} delay={BUTTON_COMES}>
              <Image source={(isChinese ? CONFIRM_BUTTON_ZH : CONFIRM_BUTTON_EN).source} style={styles.button} />
            </Keyframes>
          </TouchableScale>
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () => {
  const s = scaleSize_portrait;
  const {width, height} = Images.GAME.CONFIRM_BUTTON_EN;
  return StyleSheet.create({
    popup: {width: s(363), height: s(404), alignItems: 'center'},
    frame: {position: 'absolute', width: s(363), height: s(404)},
    lock: {position: 'absolute', top: s(70), width: s(250), height: s(250)},
    foot: {position: 'absolute', bottom: s(36), alignItems: 'center'},
    words: {
      alignItems: 'center',
      marginBottom: s(15),
      gap: s(4),
      paddingHorizontal: s(12),
      borderRadius: s(12),
      // Separates the text from the light around the lock.
      backgroundColor: 'rgba(255, 255, 255, 0.85)',
    },
    mode: {maxWidth: s(250), color: '#ef7a12'},
    text: {lineHeight: s(16), color: colors.mute},
    button: {width: s(width), height: s(height)},
  });
};
