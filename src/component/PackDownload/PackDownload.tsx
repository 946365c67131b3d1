import React, {useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {getBottomSafeAreaHeight, isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {DownloadStatus} from '#/data/Enumerations';
import {motions, pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {CloseButton} from '../CloseButton';
import {CustomizeModal} from '../CustomizeModal';
import {TextWithFractions} from '../Fraction';
import {Keyframes} from '../Keyframes';
import {StartButton} from '../StartButton';
import {HBase} from '../StyledText/HBase';

interface Props {
  /** What the pack is for. */
  title: string;
  status: DownloadStatus;
  /** From 0 to 1. */
  progress: number;
  /** The pack is downloaded for later use, so nothing starts afterwards. */
  isAhead?: boolean;
  /** Called by the main button, which is disabled while the pack downloads. */
  onPress: () => void;
  /** Called by the cross and the back key. */
  onClose: () => void;
}

/** In the units of the portrait design. */
const size = (length: number) => scaleSize(length, length * 1.3);
const rising = {transitionProperty: 'transform', transitionDuration: 300} as const;
const bobbing = [{transform: [{translateY: 0}, {rotate: '-4deg'}]}, {transform: [{translateY: 5}, {rotate: '4deg'}]}];
const breathing = [{transform: [{scale: 0.9}]}, {transform: [{scale: 1}]}];

function wording(status: DownloadStatus, progress: number, isAhead: boolean) {
  if (status === DownloadStatus.Downloading) {
    return {note: Strings.toast_loading_plan, button: `${Math.floor(progress * 100)}%`};
  }
  return status === DownloadStatus.FinishDownload
    ? {note: byLang('准备好啦', 'All ready'), button: isAhead ? byLang('完成', 'Done') : Strings.start}
    : {note: byLang('下载好就能开始啦', 'Download it, and off we go'), button: byLang('下载', 'Download')};
}

/** Slides in from the lower edge, over its screen. The rabbit floats on water that rises with the download. */
export function PackDownload({title, status, progress, isAhead = false, onPress, onClose}: Props) {
  const {width: screenWidth} = useDimensions();
  const width = isHdMode() ? size(375) : screenWidth;
  const [animationDownloadHeight] = useState(() => size(330) + getBottomSafeAreaHeight());
  const animationDownloadingSharedValue = useSharedValue(0);
  useEffect(() => {
    animationDownloadingSharedValue.set(withSpring(1, {damping: 1000}));
  }, [animationDownloadingSharedValue]);
  const slide = useAnimatedStyle(
    () => ({transform: [{translateY: animationDownloadHeight * (1 - animationDownloadingSharedValue.get())}]}),
    [animationDownloadHeight, animationDownloadingSharedValue],
  );

  const {note, button} = wording(status, progress, isAhead);
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible onRequestClose={onClose} style={styles.backdrop}>
      <Reanimated.View style={[styles.panel, {width, height: animationDownloadHeight}, slide]}>
        <Reanimated.View style={[styles.water, rising, {width, transform: [{translateY: size(40) * (1 - progress)}]}]}>
          <Keyframes frames={bobbing} duration={1000} loop="alternate" style={styles.swimmer}>
            <Image source={pictures.pack_swimmer.source} style={styles.rabbit} />
          </Keyframes>
          <LottieView
            source={motions.loadingWave}
            autoPlay
            loop
            resizeMode="cover"
            style={{width, height: width / 4}}
          />
          <View style={styles.depth} />
        </Reanimated.View>
        <TextWithFractions numberOfLines={1} style={[styles.title, {maxWidth: width - size(110)}]}>
          {title}
        </TextWithFractions>
        <HBase style={styles.note}>{note}</HBase>
        <Keyframes frames={breathing} duration={500} easing="linear" loop="alternate" style={styles.button}>
          <StartButton
            width={size(220)}
            isBusy={status === DownloadStatus.Downloading}
            text={button}
            onPress={onPress}
          />
        </Keyframes>
        <View style={styles.close}>
          <CloseButton onPress={onClose} style={styles.cross} />
        </View>
      </Reanimated.View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    backdrop: {justifyContent: 'flex-end', overflow: 'hidden'},
    panel: {
      alignItems: 'center',
      borderTopLeftRadius: size(28),
      borderTopRightRadius: size(28),
      backgroundColor: '#cfeaff',
      overflow: 'hidden',
    },
    title: {
      marginTop: size(22),
      fontSize: size(21),
      lineHeight: size(32),
      color: colors.ink,
    },
    note: {marginTop: size(4), fontSize: size(15), lineHeight: size(20), color: colors.body},
    water: {
      position: 'absolute',
      top: size(172),
      bottom: 0,
    },
    swimmer: {position: 'absolute', alignSelf: 'center', top: -size(88)},
    rabbit: {width: size(104), height: size(116)},
    depth: {flex: 1, marginTop: -2, backgroundColor: colors.blue},
    button: {position: 'absolute', top: size(258)},
    close: {position: 'absolute', top: size(6), right: size(6)},
    cross: {width: size(28), height: size(28), margin: size(10)},
  });
