import React, {useImperativeHandle, useRef, type Ref} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {motions} from '#/resource/generated';
import {byLang} from '#/utils';

export interface WavingRabbitRef {
  wave(): void;
}

export function WavingRabbit({ref, style}: {ref: Ref<WavingRabbitRef>; style?: StyleProp<ViewStyle>}) {
  const styles = useStyleSheet(makeStyles);
  const player = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({wave: () => player.current?.play()}), []);
  return (
    <View style={[styles.place, style]}>
      <View style={styles.bubble}>
        <HBase numberOfLines={1} style={styles.words}>
          {byLang('今天去哪儿？', 'Where to today?')}
        </HBase>
        <View style={styles.tail} />
      </View>
      <LottieView ref={player} source={motions.exploreRabbit} autoPlay={false} loop={false} style={styles.rabbit} />
    </View>
  );
}

const makeStyles = () => {
  const tail = scaleSize(12);
  const size = scaleSize(13, 16);
  return StyleSheet.create({
    place: {alignItems: 'center', justifyContent: 'flex-end'},
    bubble: {
      paddingHorizontal: scaleSize(12),
      paddingVertical: scaleSize(7),
      marginBottom: scaleSize(6),
      borderRadius: scaleSize(14),
      backgroundColor: colors.white,
    },
    words: {fontSize: size, lineHeight: size * 1.3, color: colors.ink},
    tail: {
      position: 'absolute',
      bottom: -tail / 3,
      alignSelf: 'center',
      width: tail,
      height: tail,
      borderRadius: tail / 5,
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
    },
    rabbit: {width: scaleSize(92, 120), height: scaleSize(125, 163)},
  });
};
