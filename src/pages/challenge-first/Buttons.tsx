/*
 * Draws the buttons of the challenge page, each with an optional bubble of text above it. Whoever
 * renders them passes the page's buttons object, which holds the changing label, colours, hints
 * and handlers, so these components keep no state of their own. Raised and the pill are two looks
 * for the same job; Tip is laid over either without taking up space.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {bob, Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {ZIndexedButton} from '#/component/ZIndexedButton';
import {Strings} from '#/resource/Strings';
import type {ChallengePage} from './useChallenge';

type Props = {buttons: ChallengePage['buttons']};

/**
 * The tail comes first, so the bubble is painted over its upper part and only the lower corner
 * shows.
 */
function Tip({text}: {text: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <Keyframes frames={bob(-unit(4))} duration={700} loop="alternate" style={styles.tip}>
      <View style={styles.tail} />
      <View style={styles.bubble}>
        <HBase numberOfLines={1} style={styles.tipText}>
          {text}
        </HBase>
      </View>
    </Keyframes>
  );
}

type RaisedProps = {label: string; colours: {face: string; base: string}; onPress?: () => void};

/**
 * The background in the base colour is moved 5 units down and so shows as a lower edge.
 */
function Raised({label, colours: {face, base}, onPress}: RaisedProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <ZIndexedButton
      style={[styles.button, {backgroundColor: face}]}
      background={{backgroundColor: base, translateY: unit(5)}}
      onPress={onPress}
    >
      <HBase numberOfLines={1} style={styles.label}>
        {label}
      </HBase>
    </ZIndexedButton>
  );
}

const GREEN = {face: 'rgb(102, 211, 100)', base: 'rgb(96, 204, 94)'};

/** Shares a poster with friends; only in the Chinese build. */
export function InviteButton({buttons, hasTip = buttons.isInviting}: Props & {hasTip?: boolean}) {
  // The default of hasTip can read buttons because that is destructured earlier in the same
  // parameter; an explicit false hides the bubble even while isInviting is true.
  return (
    <View>
      {hasTip && <Tip text="与微信好友一起玩!" />}
      <Raised label="邀请好友" colours={GREEN} onPress={buttons.invite} />
    </View>
  );
}

/** Joins, plays again or claims. `isPill` is the look of the English tournament page. */
export function ChallengeButton({buttons, isPill = false}: Props & {isPill?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  // A missing onPress is the idle state: the pill turns grey and is disabled, while the raised
  // look relies on the colours it is given.
  const {label, colours, prizeTip, onPress} = buttons;
  const text = Strings[label];
  return (
    <View>
      {prizeTip && <Tip text={prizeTip} />}
      {isPill ? (
        <TouchableScale
          activeScale={0.95}
          disabled={!onPress}
          style={[styles.pill, !onPress && styles.idlePill]}
          onPress={onPress}
        >
          <HBase numberOfLines={1} style={styles.label}>
            {text}
          </HBase>
        </TouchableScale>
      ) : (
        <Raised label={text} colours={colours} onPress={onPress} />
      )}
    </View>
  );
}

/**
 * The bubble's lower edge is 63 units up, over a button 55 high. The tail is a square of 10 turned
 * by 45 degrees: its centre lies at 63 - 4 + 5 = 64 and its corner about 7 lower, at 57, so 2
 * units stay free at rest.
 */
const makeStyles = () =>
  StyleSheet.create({
    button: {height: unit(55), alignItems: 'center', justifyContent: 'center', borderRadius: unit(20)},
    label: {fontSize: unit(20), lineHeight: unit(26), color: colors.white},
    pill: {
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: unit(220),
      height: unit(55),
      borderRadius: unit(100),
      backgroundColor: '#ff9e78',
      boxShadow: `0 ${unit(6)}px ${unit(12)}px rgba(255, 128, 78, 0.36)`,
    },
    idlePill: {backgroundColor: 'rgb(200, 202, 208)', boxShadow: 'none'},
    tip: {position: 'absolute', bottom: unit(63), left: unit(-20), right: unit(-20), zIndex: 1, alignItems: 'center'},
    tail: {
      position: 'absolute',
      bottom: unit(-4),
      width: unit(10),
      height: unit(10),
      borderRadius: unit(2),
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
      boxShadow: '0 2px 6px rgba(79, 60, 187, 0.25)',
    },
    bubble: {
      minWidth: unit(105),
      height: unit(27),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: unit(12),
      borderRadius: unit(14),
      backgroundColor: colors.white,
      boxShadow: '0 2px 6px rgba(79, 60, 187, 0.25)',
    },
    tipText: {fontSize: unit(11), lineHeight: unit(16), color: 'rgb(255, 143, 64)'},
  });
