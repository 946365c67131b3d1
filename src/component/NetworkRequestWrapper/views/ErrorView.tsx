import React, {memo} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {H17} from '../../StyledText';
import {HBase} from '../../StyledText/HBase';
import {TouchableScale} from '../../TouchableScale';
import {images} from '../images';

/** Colour of text and button: white on a dark background. */
export type TintStyle = 'white' | 'black';

type Props = {refetch: () => void; tintStyle?: TintStyle; style?: StyleProp<ViewStyle>};

/** Replaces content that could not be loaded. */
export const ErrorView = memo(function ErrorView({refetch, tintStyle = 'white', style}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.column, style]}>
      <Image source={images.rabbit.source} style={styles.rabbit} />
      <HBase style={[styles.text, {color: tintStyle}]}>{Strings.network_unavailable}</HBase>
      <TouchableScale activeScale={0.95} style={[styles.button, {borderColor: tintStyle}]} onPress={refetch}>
        <H17 style={{color: tintStyle}}>{byLang('点击重试', 'Try again')}</H17>
      </TouchableScale>
    </View>
  );
});
export default ErrorView;

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center'},
    rabbit: {width: scaleSize_portrait(86), height: scaleSize_portrait(115)},
    text: {
      marginTop: scaleSize_portrait(31),
      marginBottom: scaleSize_portrait(50),
      fontSize: scaleSize(14),
      lineHeight: scaleSize(14),
    },
    button: {
      width: scaleSize_portrait(140),
      height: scaleSize_portrait(45),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaleSize(2),
      borderRadius: scaleSize_portrait(100),
    },
  });
