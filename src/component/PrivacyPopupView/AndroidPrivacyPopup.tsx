import React, {useState} from 'react';
import {Pressable, StyleSheet, ToastAndroid, View} from 'react-native';
import Animated, {FadeIn, FadeOut, SlideInDown} from 'react-native-reanimated';
import {APP_NAME_EN} from '#/common/Constants';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '../BottomSafeSub';
import {MainButton} from '../MainButton';
import {H13, H14, H17, H18} from '../StyledText';
import {TickBox} from '../TickBox';
import {DocumentLink} from './ConsentPopup';

type Props = {
  /** Called at each press of "Confirm" while the box is ticked. */
  onPositivePress?(): void;
  /** Called by a tap beside the sheet. */
  onNegativePress?(): void;
  /** Opens the terms of use. */
  onContentHotPress1?(): void;
  /** Opens the privacy policy. */
  onContentHotPress2?(): void;
};

/** Asks for consent in English, on a sheet at the lower edge. It never closes itself. */
export function AndroidPrivacyPopup({onPositivePress, onNegativePress, onContentHotPress1, onContentHotPress2}: Props) {
  const [isTicked, setTicked] = useState(false);
  const styles = useStyleSheet(makeStyles);

  function confirm() {
    if (isTicked) onPositivePress?.();
    else ToastAndroid.show(`Please accept Terms & Conditions to continue using ${APP_NAME_EN}.`, ToastAndroid.SHORT);
  }
  return (
    <View style={styles.screen}>
      <Animated.View entering={FadeIn} exiting={FadeOut} style={styles.backdrop}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Disagree"
          style={StyleSheet.absoluteFill}
          onPress={() => onNegativePress?.()}
        />
      </Animated.View>
      <Animated.View entering={SlideInDown} style={styles.sheet}>
        <H18 style={styles.title}>We'll need your permission to proceed</H18>
        <H14>Please accept our Terms of Use</H14>
        <View style={styles.row}>
          <TickBox isTicked={isTicked} label="I agree" onPress={() => setTicked(!isTicked)} />
          <H13 style={styles.sentence}>
            I agree to {APP_NAME_EN}'s{' '}
            <DocumentLink style={styles.link} onPress={onContentHotPress1}>
              Terms of Use
            </DocumentLink>
            {' and '}
            <DocumentLink style={styles.link} onPress={onContentHotPress2}>
              Privacy Policy
            </DocumentLink>
          </H13>
        </View>
        <MainButton
          isDeep
          height={44}
          style={styles.agree}
          label={<H17 style={styles.confirm}>Confirm</H17>}
          onPress={confirm}
        />
        <BottomSafeSub style={styles.foot} />
      </Animated.View>
    </View>
  );
}

function makeStyles() {
  const unit = scaleSize_portrait;
  return StyleSheet.create({
    screen: {...StyleSheet.absoluteFill, justifyContent: 'flex-end'},
    backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    sheet: {
      alignItems: 'center',
      paddingTop: unit(26),
      borderTopLeftRadius: unit(20),
      borderTopRightRadius: unit(20),
      backgroundColor: colors.white,
    },
    title: {marginBottom: unit(6), textAlign: 'center', color: colors.ink},
    row: {maxWidth: unit(320), flexDirection: 'row', alignItems: 'center', marginVertical: unit(14)},
    sentence: {flexShrink: 1, color: colors.body},
    link: {textDecorationLine: 'underline'},
    agree: {width: scaleSize_portrait(320)},
    confirm: {color: colors.ink},
    foot: {minHeight: unit(20)},
  });
}
