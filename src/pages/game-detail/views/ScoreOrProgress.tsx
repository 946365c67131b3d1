/*
 * Shows what a mode offers when it is started as a whole: a crown with the best score, or two
 * players for a duel, with the play button below. The score comes from the stored progress for
 * this `game_id`, and its format depends on game type, language and game. The button passes the
 * same id to `onPlay`, without a level.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isNotchScreen} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ZIndexedButton} from '#/component/ZIndexedButton';
import {GameMode, GameType} from '#/data/DataType';
import type {GameModeItem} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {Strings} from '#/resource/Strings';
import {RootStateProxy, useAppStateSelector} from '#/state/AppStore';
import {images} from '../images';
import {progressOf} from '../progress';
import {DetailText, inBothDesigns, makeSheets, unitOf, type Design} from './design';

/** Its scores are amounts of money. */
const SHOP = 'coin_abroad';

type Props = {levelData: GameModeItem; gameType: GameType; onPlay(gameId: string): void};

/** For a mode without levels: the best result so far, and the button that starts the game. A duel has no result. */
function ScorePanel({isHd, levelData: {game_id, game_mode}, gameType, onPlay}: Props & Design) {
  const styles = useSheet(isHd);
  const {best} = progressOf(useAppStateSelector(RootStateProxy.game.gameData), game_id);
  const isChinese = useAppStateSelector(RootStateProxy.devices.isChinese);
  // The id is converted only when the language isn't Chinese, because `&&` stops at the first
  // false operand.
  const isMoney = !isChinese && GameManager.getInstance().convertGameId(game_id).gameKey === SHOP;
  // A best result of 80 reads as 80 in an endless game, as $80 in the endless shop outside
  // Chinese, and as 80% in the other game types. `isMoney` has no effect on a percentage.
  const score = gameType === GameType.ENDLESS ? `${isMoney ? '$' : ''}${best}` : `${best}%`;
  // The duel's pictures are hidden from screen readers, which find only the button there. The
  // button stands outside the condition, so both variants have it. The notch styles come after the
  // base styles because the later entry in a style array wins.
  return (
    <View style={styles.panel}>
      {game_mode === GameMode.PK ? (
        <View aria-hidden style={styles.duel}>
          <Image source={images.player_left.source} style={styles.player} />
          <Image source={images.player_right.source} style={styles.player} />
        </View>
      ) : (
        <>
          <Image source={images.crown.source} style={[styles.crown, isNotchScreen() && styles.crownBelowNotch]} />
          <DetailText isHd={isHd} size={13} style={styles.caption}>
            {Strings.highest_score}
          </DetailText>
          <DetailText isHd={isHd} size={34} style={[styles.score, isNotchScreen() && styles.scoreBelowNotch]}>
            {score}
          </DetailText>
        </>
      )}
      <ZIndexedButton
        style={styles.play}
        background={{backgroundColor: 'rgb(64, 136, 254)', translateY: unitOf(isHd)(3)}}
        onPress={() => onPlay(game_id)}
      >
        <DetailText isHd={isHd} size={20} style={styles.playLabel}>
          {Strings.play}
        </DetailText>
      </ZIndexedButton>
    </View>
  );
}

export const [ScoreOrProgress, LandscapeScoreOrProgress] = inBothDesigns(ScorePanel);

/**
 * The panel centres its content, so its bottom padding lifts that content by half the amount: 45
 * units for 90. The duel's row is 14 units higher than its pictures, which leaves that space above
 * the button. On a notch screen the crown gains 10 units at the top. The score's bottom margin
 * grows from 20 to 50 upright and stays at 50 in landscape, where both styles have the same value.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    // Balances the space above the crown. Upright, the panel also reaches below the screen.
    panel: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: unit(isHd ? 40 : 90)},
    duel: {flexDirection: 'row', gap: unit(8), height: unit(134)},
    player: {width: unit(104), height: unit(120)},
    crown: {width: unit(60), height: unit(46), marginTop: unit(40), marginBottom: unit(8)},
    // A screen with a notch is longer.
    crownBelowNotch: {marginTop: unit(50)},
    caption: {color: colors.mute},
    score: {color: colors.ink, marginTop: unit(4), marginBottom: unit(isHd ? 50 : 20)},
    scoreBelowNotch: {marginBottom: unit(50)},
    play: {
      width: unit(220),
      height: unit(60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(20),
      backgroundColor: 'rgb(87, 163, 255)',
    },
    playLabel: {color: colors.white},
  }),
);
