/*
 * Shows a card over a dark blurred backdrop that announces a report and offers two ways out. The
 * start button calls `onOpen`, while the close button and the modal's own close request both call
 * `onClose`. The popup holds no state and its modal is visible for as long as it is mounted, so
 * the owner has to unmount it in both callbacks.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Backdrop} from '#/component/Backdrop';
import {CloseButton} from '#/component/CloseButton';
import {CustomizeModal} from '#/component/CustomizeModal';
import {Keyframes} from '#/component/Keyframes';
import {StartButton} from '#/component/StartButton';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** In the units of the portrait design. */
const size = (length: number) => scaleSize(length, length * 1.3);
/**
 * The middle frame overshoots to 1.04 before the last one settles at natural size, which gives the
 * card a small bounce. The array lives outside the component, so each render passes the same
 * frames.
 */
const entering = [
  {opacity: 0, transform: [{scale: 0.7}]},
  {opacity: 1, transform: [{scale: 1.04}], at: 0.7},
  {opacity: 1, transform: [{scale: 1}]},
];

/** Invites to the report of an experience lesson that has just been finished. */
export function NewReportPopup({onOpen, onClose}: {onOpen: () => void; onClose: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible onRequestClose={onClose}>
      <Backdrop blurType="dark" blurAmount={4} overlayColor="transparent" style={StyleSheet.absoluteFill} />
      <Keyframes frames={entering} duration={350} style={styles.popup}>
        <Image source={pictures.lesson_pop_head.source} style={styles.head} />
        <View style={styles.card}>
          <HBase style={styles.title}>{byLang('学习报告出炉啦', 'Your report is ready')}</HBase>
          <HBase style={styles.text}>
            {byLang('和爸爸妈妈一起看看\n你学会了什么吧', 'Show a grown-up\nwhat you have learned')}
          </HBase>
          <StartButton width={size(220)} text={byLang('查看报告', 'See the report')} onPress={onOpen} />
        </View>
        <CloseButton onPress={onClose} style={styles.close} />
      </Keyframes>
    </CustomizeModal>
  );
}

/**
 * `size(300)` hands 300 and 390 to `scaleSize`, so the proportions stay the same at both sizes.
 * The negative margin pulls the card up by 12 over the lower edge of the head picture; the card
 * comes later in the tree and is therefore drawn on top.
 */
const makeStyles = () =>
  StyleSheet.create({
    popup: {alignItems: 'center'},
    head: {width: size(300), height: size(190), marginBottom: -size(12)},
    card: {
      width: size(300),
      alignItems: 'center',
      paddingTop: size(24),
      paddingBottom: size(30),
      borderRadius: size(24),
      backgroundColor: colors.white,
    },
    title: {fontSize: size(23), lineHeight: size(30), color: colors.ink},
    text: {
      marginTop: size(8),
      marginBottom: size(20),
      fontSize: size(16),
      lineHeight: size(23),
      textAlign: 'center',
      color: colors.mute,
    },
    close: {width: size(36), height: size(36), margin: size(18)},
  });
