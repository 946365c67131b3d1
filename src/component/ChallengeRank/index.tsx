/*
 * Holds the tournament whose board is open, or nothing while the overlay is closed. Other code
 * opens and closes it through the ref; the back button and the close request of the modal clear
 * the same state. The board keeps the tournament found at opening, so a list fetched later does
 * not change it until the next `show`.
 */
import React, {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {getStatusBarHeight, scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {CustomizeModal} from '#/component/CustomizeModal';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {ChallengeInfo} from '#/data/types/challenges';
import {ChallengeManager, type RankOverlay} from '#/managers/ChallengeManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {ChallengeBoard} from './ChallengeBoard';

function Bar({hide}: {hide: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const {source, width, height} = Images.GENERAL.BACK_ICON;
  // The empty view at the end is as wide as the back button, which keeps the title in the middle.
  return (
    <View style={[styles.bar, {marginTop: getStatusBarHeight()}]}>
      <TouchableScale
        accessibilityLabel={Strings.warn_back}
        activeScale={0.9}
        activeOpacity={0.8}
        style={styles.back}
        onPress={hide}
      >
        <Image source={source} tintColor="rgb(31, 39, 62)" style={{width: scale(width), height: scale(height)}} />
      </TouchableScale>
      <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
        {Strings.challenge_leaderboard}
      </HBase>
      <View style={styles.back} />
    </View>
  );
}

/** Shows the board of a tournament above any screen. The tournament must be in the cached list. */
export function ChallengeRank({ref}: {ref?: Ref<RankOverlay>}) {
  // The tournament and the key sit in one state, so a board can't render with the key of another
  // opening.
  const [shown, setShown] = useState<{challenge: ChallengeInfo; opening: number}>();
  /** Key of the board: each opening mounts a new one, without the state of the previous one. */
  const openings = useRef(0);
  const hide = () => setShown(undefined);
  // The handle is created once. That works because it uses only the state setter, a ref and the
  // manager; a prop or state read here would keep its first value.
  useImperativeHandle(
    ref,
    () => ({
      show(challengeId) {
        const challenge = ChallengeManager.getInstance().find(challengeId);
        // Counts up before use, so showing the same tournament twice gives the keys 1 and 2 and
        // loads the board again. An unknown id changes nothing: a board that is already open
        // stays.
        if (challenge) setShown({challenge, opening: ++openings.current});
      },
      hide: () => setShown(undefined),
    }),
    [],
  );
  return (
    <CustomizeModal visible={Boolean(shown)} style={{backgroundColor: BOARD_BLUE}} onRequestClose={hide}>
      <Bar hide={hide} />
      {shown && <ChallengeBoard key={shown.opening} challenge={shown.challenge} isTicking isDismissEditName />}
    </CustomizeModal>
  );
}

/**
 * The back button spans the icon plus 18 units on its left and 13 on its right, so the whole strip
 * reacts to a press.
 */
const makeStyles = () =>
  StyleSheet.create({
    bar: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      backgroundColor: 'rgba(255, 255, 255, 0.8)',
    },
    back: {
      width: scale(18 + Images.GENERAL.BACK_ICON.width + 13),
      height: scale(51),
      justifyContent: 'center',
      paddingLeft: scale(18),
    },
    title: {
      flexShrink: 1,
      fontSize: scale(20),
      lineHeight: scale(27),
      letterSpacing: -1,
      color: 'rgb(31, 39, 62)',
    },
  });
