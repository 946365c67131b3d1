import React, {useEffect, useState} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {RESOURCE_PACK_PATH} from '#/common/Constants';
import {isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Backdrop} from '#/component/Backdrop';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {growIn, Keyframes} from '#/component/Keyframes';
import {SpineStage} from '#/component/SpineStage';
import {SlideIn} from '#/component/SpineStage/SlideIn';
import {HBase} from '#/component/StyledText/HBase';
import {greeters, knownModel} from '#/data/greeters';
import type {DialogProps} from '#/data/types/dialogs';
import type {GreetingAnimation} from '#/data/types/popup';
import {useClose} from '#/hooks/useLeave';
import {GREETING_PACK} from '#/managers/GreetPopupListManager';
import {pictures} from '#/resource/generated';
import type {GlyphName} from '#/resource/glyphs';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {ActionButton} from './ActionButton';
import {DateBlock} from './DateBlock';
import {usePerformance} from './usePerformance';

/** How long the actions stay off screen, in ms. */
const ACTIONS_HOLD = 800;
const TURN = ['0deg', '360deg'].map(rotate => ({transform: [{rotate}]}));

type CornerProps = {glyph: GlyphName; label: string; place: StyleProp<ViewStyle>; onPress: () => void};

function CornerButton({glyph, label, place, onPress}: CornerProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale accessibilityLabel={label} activeScale={0.9} style={[styles.corner, place]} onPress={onPress}>
      <Glyph name={glyph} size={scaleSize(22)} color={colors.white} />
    </TouchableScale>
  );
}

function Performance({greetId, greeting}: {greetId: number; greeting: GreetingAnimation}) {
  const styles = useStyleSheet(makeStyles);
  const {width, height} = useDimensions();
  const stage = Math.min(width * 1.04, height * (isHdMode() ? 0.58 : 0.52));
  const light = stage * 1.15;
  const model = knownModel(greeting.model);
  const {name, english, color, friend} = greeters[model];
  const {stageProps, isLocked, isMuted, toggleSound, perform, close} = usePerformance(greetId, greeting, name);
  return (
    <>
      <DateBlock />
      <View style={styles.scene}>
        <Keyframes
          frames={growIn(0.4)}
          duration={700}
          delay={600}
          easing="ease-out"
          style={[styles.light, {top: stage * 0.56 - light / 2}]}
        >
          <Keyframes frames={TURN} duration={60_000} loop easing="linear">
            <Image source={pictures.greeting_light.source} style={{width: light, height: light}} />
          </Keyframes>
        </Keyframes>
        <SpineStage
          {...stageProps}
          assetsPath={`/${RESOURCE_PACK_PATH}${GREETING_PACK}${model}/`}
          skeletonFileName={`${model}.json`}
          atlasFileName={`${model}.atlas`}
          still={pictures[`greeter_${friend}`].source}
          style={[styles.stage, {width: stage, height: stage}]}
        >
          <HBase style={{marginTop: stage * 0.01, fontSize: stage * 0.085, color}}>{byLang(name, english)}</HBase>
        </SpineStage>
      </View>
      <SlideIn hold={ACTIONS_HOLD} style={styles.actions}>
        {greeting.actions.map((action, i) => (
          <ActionButton key={i} action={action} disabled={isLocked} onPress={() => perform(action)} />
        ))}
      </SlideIn>
      <CornerButton
        glyph={isMuted ? 'mute' : 'sound'}
        label={isMuted ? byLang('打开声音', 'Sound on') : byLang('关闭声音', 'Sound off')}
        place={styles.sound}
        onPress={toggleSound}
      />
      <CornerButton glyph="close" label={byLang('关闭', 'Close')} place={styles.close} onPress={close} />
    </>
  );
}

function Greeting({greetId, isBlurred}: {greetId: number; isBlurred: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const close = useClose();
  // Read once: a pack update must not change a greeting while it plays.
  const [greeting] = useState(() => LocalStorageHelper.greetAnimationJson.animations[greetId]);

  useEffect(() => {
    if (greeting) return;
    Log.w(`No such greeting : ${greetId}`);
    close();
  }, [greeting, greetId, close]);

  return (
    greeting && (
      <View style={styles.page}>
        <FocusAwareStatusBar barStyle="light-content" />
        <View style={styles.dim}>
          {isBlurred ? (
            <Backdrop
              blurType="dark"
              blurAmount={8}
              overlayColor="rgba(24, 14, 72, 0.8)"
              style={StyleSheet.absoluteFill}
            />
          ) : (
            <View style={styles.plain} />
          )}
        </View>
        <Performance greetId={greetId} greeting={greeting} />
      </View>
    )
  );
}

/** The day's greeting: a character comes in, says hello, performs the action that the child taps, and leaves. */
export function Welcome({greetId, backgroundViewRef}: DialogProps<'Welcome'>) {
  // A link brings the id as text, or none.
  const id = Number(greetId);
  return <Greeting key={id} greetId={id} isBlurred={Boolean(backgroundViewRef)} />;
}

function makeStyles() {
  return StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', gap: scaleSize(14)},
    dim: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.1)'},
    plain: {flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.85)'},
    scene: {alignItems: 'center', justifyContent: 'center'},
    light: {position: 'absolute'},
    stage: {alignItems: 'center'},
    actions: {flexDirection: 'row', gap: scaleSize(35)},
    corner: {
      position: 'absolute',
      width: scaleSize(40),
      height: scaleSize(40),
      borderRadius: scaleSize(20),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    sound: {top: scaleSize(100, 80), left: scaleSize(30, 80)},
    close: {top: scaleSize(40, 80), right: scaleSize(10, 80)},
  });
}
