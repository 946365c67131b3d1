import React, {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {noop} from 'es-toolkit';
import {getIphoneHeaderHeight, scaleOnePointSix as unit, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {FONTS_NAME} from '#/common/Constants';
import {colors} from '#/common/theme';
import type {LockPopup} from '#/managers/TimeLimitManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {hideVideoExplain} from '#/state/actions/CocosActions';
import {byLang} from '#/utils';
import {formatVideoDuration} from '#/utils/Utils';
import {CustomizeModal} from './CustomizeModal';
import {Keyframes} from './Keyframes';
import {LinearGradient} from './LinearGradient';
import {SolidButton} from './SolidButton';
import {HBase} from './StyledText/HBase';
import {VerifySubView} from './VerifySubView';

const NIGHT = ['#1f2558', '#3a3f96'];
const breath = [1, 1.03].map(scaleY => ({transform: [{scaleY}]}));

/** Shows the child how long the lock lasts, and the parent how to end it. */
function Rest({seconds, askParent}: {seconds: number; askParent(): void}) {
  const styles = useStyleSheet(makeStyles);
  const {width, height, isLandscape} = useDimensions();
  const {night_stars: stars, night_hills: hills, time_limit_popup: rabbit} = pictures;
  return (
    <LinearGradient colors={NIGHT} style={[styles.night, isLandscape && styles.sideBySide]}>
      <Image source={stars.source} resizeMode="cover" style={[styles.stars, {width, height: height * 0.75}]} />
      <Image source={hills.source} resizeMode="cover" style={[styles.hills, {width}]} />
      <View style={[styles.header, isLandscape ? styles.half : {marginTop: unit(81) + getIphoneHeaderHeight()}]}>
        <HBase accessibilityRole="header" style={styles.title}>
          {byLang('休息一下', 'Time for a break')}
        </HBase>
        <HBase style={styles.subtitle}>{byLang('眼睛累了，看看远处吧', 'Rest your eyes: look far away')}</HBase>
        <HBase style={styles.time}>{formatVideoDuration(seconds)}</HBase>
        <HBase style={styles.note}>{byLang('时间到了就能继续学习', 'You can go on when the time is up')}</HBase>
      </View>
      <View style={[styles.foot, isLandscape && styles.half]}>
        <Keyframes frames={breath} duration={2200} loop="alternate" style={styles.sleeper}>
          <Image source={rabbit.source} style={{width: unit(rabbit.width), height: unit(rabbit.height)}} />
        </Keyframes>
        <SolidButton
          width={unit(220)}
          height={unit(54)}
          offetY={unit(4)}
          foregroundColor={colors.violet}
          backgroundColor={colors.night}
          text={Strings.time_control_unlock}
          textStyle={styles.label}
          onPress={askParent}
        />
        <HBase style={styles.note}>{Strings.time_control_place}</HBase>
      </View>
    </LinearGradient>
  );
}

/** Locks the whole app while the child rests. */
export function TimeLimitPopup({ref, visible = false}: {ref?: Ref<LockPopup>; visible?: boolean}) {
  const {isLandscape} = useDimensions();
  const [isShown, setShown] = useState(visible);
  const [seconds, setSeconds] = useState(0);
  const [isGateOpen, setGateOpen] = useState(false);
  const latest = useRef({isShown: visible, unlock: noop});

  useImperativeHandle(ref, () => {
    function change(isNowShown: boolean) {
      latest.current.isShown = isNowShown;
      setShown(isNowShown);
      setGateOpen(false);
    }
    return {
      show(left) {
        setSeconds(left);
        change(true);
        // Closes the video explanation, which would cover the lock.
        hideVideoExplain();
      },
      hide: () => change(false),
      isVisible: () => latest.current.isShown,
      updateLeftDisplayDuration: setSeconds,
      setUnlockCallback(unlock) {
        latest.current.unlock = unlock;
      },
    };
  }, []);

  const closeGate = () => setGateOpen(false);
  return (
    <CustomizeModal visible={isShown} onRequestClose={closeGate}>
      {isGateOpen ? (
        <VerifySubView
          page="TimeLimit"
          entryPoint="TimeLimit"
          isLandScape={isLandscape}
          goBack={closeGate}
          confirm={() => latest.current.unlock()}
        />
      ) : (
        <Rest seconds={seconds} askParent={() => setGateOpen(true)} />
      )}
    </CustomizeModal>
  );
}
export default TimeLimitPopup;

const makeStyles = () =>
  StyleSheet.create({
    night: {flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'space-between', overflow: 'hidden'},
    sideBySide: {flexDirection: 'row', justifyContent: 'center'},
    half: {width: unit(320)},
    stars: {position: 'absolute', top: 0},
    hills: {position: 'absolute', bottom: 0, height: unit(pictures.night_hills.height)},
    header: {alignItems: 'center', gap: unit(8), paddingHorizontal: unit(16)},
    foot: {alignItems: 'center', gap: unit(14), paddingHorizontal: unit(16), paddingBottom: unit(34)},
    title: {color: colors.white, fontSize: unit(22), lineHeight: unit(28), textAlign: 'center'},
    subtitle: {color: colors.white, fontSize: unit(16), lineHeight: unit(22), textAlign: 'center'},
    time: {
      color: 'rgb(91,236,189)',
      fontFamily: FONTS_NAME.fzy4jw,
      fontSize: unit(60),
      lineHeight: unit(72),
      fontVariant: ['tabular-nums'],
    },
    note: {color: 'rgb(165,201,246)', fontSize: unit(13), lineHeight: unit(18), textAlign: 'center'},
    sleeper: {transformOrigin: 'bottom'},
    label: {color: colors.white, fontSize: unit(18)},
  });
