/*
 * Covers the page with a dimmed layer and a card that offers two ways on, going back or loading
 * again. It holds no state and never hides itself: visible is always set, so the parent has to
 * stop rendering it once a callback has done its work.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import type {NetErrPopProps} from './types';

/** Shown when the board could not be loaded. The page handles the back key. */
export function NetErrPop({goBack, retry}: NetErrPopProps) {
  const styles = useStyleSheet(makeStyles);
  // A plain function that returns an element, not a component, so it can use the styles of this
  // render and adds no hooks. The look comes last in the style list and adds the background that
  // tells the two buttons apart.
  const button = (text: string, look: object, onPress: () => void) => (
    <TouchableScale activeScale={0.99} activeOpacity={0.9} style={[styles.button, look]} onPress={onPress}>
      <HBase style={styles.label}>{text}</HBase>
    </TouchableScale>
  );
  return (
    <CustomizeModal visible style={layer}>
      <View style={styles.card}>
        <Image source={pictures.warn_offline.source} style={styles.picture} />
        <HBase style={styles.text}>{Strings.warn_network_retry2}</HBase>
        <View style={styles.buttons}>
          {button(Strings.warn_back, styles.back, goBack)}
          {button(Strings.warn_reload, styles.retry, retry)}
        </View>
      </View>
    </CustomizeModal>
  );
}

const layer = {zIndex: 2, backgroundColor: 'rgba(0,0,0,0.7)'};

/**
 * The buttons take 113 + 11 + 113 = 237 of the card's 285 units, so wider buttons or longer labels
 * have little room left. The button radius of 22 is half its height, which makes the ends round.
 */
const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(285),
      alignItems: 'center',
      paddingVertical: scale(24),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    picture: {width: scale(233), height: scale(96)},
    text: {
      marginVertical: scale(20),
      marginHorizontal: scale(20),
      fontSize: scale(16),
      lineHeight: scale(23),
      textAlign: 'center',
      color: colors.ink,
    },
    buttons: {flexDirection: 'row', gap: scale(11)},
    button: {
      width: scale(113),
      height: scale(44),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(22),
    },
    back: {backgroundColor: 'rgb(200, 202, 208)'},
    retry: {backgroundColor: 'rgb(255, 211, 37)'},
    label: {fontSize: scale(16), lineHeight: scale(22), color: colors.ink},
  });
