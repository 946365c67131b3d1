/*
 * Draws the prize table of a challenge as a list with one row per tier. RewardList turns the kid's
 * place into the index of a tier, and each row learns by comparison with that index whether it
 * carries the mark. A row's look depends on its position: the first three show a chest picture,
 * later ones their title. Both layouts share one style builder, which gets a table of design sizes
 * and the scale function that fits it.
 */
import React, {memo} from 'react';
import {FlatList, Image, StyleSheet, View} from 'react-native';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import type {RewardTier} from '#/data/types/challenges';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {serverPicture} from '#/utils/serverPicture';
import {Bubble} from './Bubble';
import {ListFoot} from './ListFoot';
import {boardWindow, listWidth, placeOf} from './look';
import type {RewardListProps} from './types';

const {REWARD1, REWARD2, REWARD3} = Images.CHALLENGE;
/**
 * Ordered by place, so a row's index selects its picture. The style gives all three the
 * proportions of REWARD1.
 */
const chests = [REWARD1, REWARD2, REWARD3];

/**
 * Lengths in design units, which makeStyles scales. Its parameter has the type of this table, so
 * landscape needs the same keys.
 */
const portrait = {height: 60, places: 96, chest: 60, font: 15, prize: 30, small: 12, bubble: 11, start: 14};
const landscape = {height: 72, places: 118, chest: 72, font: 19, prize: 38, small: 15, bubble: 14, start: 22};

type RowProps = {tier: RewardTier; index: number; isOwn: boolean; isLandscape: boolean};

const RewardRow = memo(function RewardRow({tier, index, isOwn, isLandscape}: RowProps) {
  const styles = useStyleSheet(isLandscape ? landscapeStyles : portraitStyles);
  const {coins, text, dress_icon = '', rankTitle} = tier;
  // Undefined from index 3 on, and the row then shows rankTitle instead.
  const chest = chests[index];
  // For later rows the second element is false, which React Native ignores in a style array.
  const prize = [styles.prize, index < chests.length && styles.best];
  return (
    <View style={[styles.row, text ? styles.withOutfit : styles.coinsOnly]}>
      <View style={styles.places}>
        {chest ? (
          <Image source={chest.source} accessibilityLabel={String(index + 1)} style={styles.chest} />
        ) : (
          <HBase numberOfLines={2} style={styles.title}>
            {rankTitle}
          </HBase>
        )}
      </View>
      <View style={styles.mark}>
        {isOwn && (
          <Bubble text={Strings.challenge_my_rank} color={colors.red} size={styles.bubble.fontSize} tail="left" />
        )}
      </View>
      <View style={styles.reward}>
        <Image source={Images.DRESS.COIN.source} style={styles.coin} />
        <HBase style={prize}>+{coins}</HBase>
      </View>
      {Boolean(text) && (
        <View style={styles.reward}>
          <Image source={{uri: serverPicture(dress_icon)}} style={styles.outfit} />
          <HBase numberOfLines={1} style={prize}>
            {text}
          </HBase>
        </View>
      )}
    </View>
  );
});

/** The prizes by place, best first. The kid's own prize is marked. */
export const RewardList = memo(function RewardList({rewardList, userRank, isLandscape = false}: RewardListProps) {
  const rank = placeOf({rank: userRank ?? undefined});
  // Without a place the index is -1, which equals no row's index, so no row is marked. The list
  // also gets it as extraData, because a FlatList doesn't draw its rows again for a change that
  // only renderItem sees.
  const ownIndex = rank ? ChallengeManager.getInstance().getRewardIndex(rewardList, rank) : -1;
  return (
    <FlatList
      {...boardWindow}
      style={listWidth(isLandscape)}
      data={rewardList}
      extraData={ownIndex}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item, index}) => (
        <RewardRow tier={item} index={index} isOwn={index === ownIndex} isLandscape={isLandscape} />
      )}
      ListFooterComponent={<ListFoot isLandscape={isLandscape} />}
    />
  );
});

/**
 * Some sizes follow from others, so changing one unit moves several styles. In portrait, a prize
 * of 30 gives a coin of 24, an outfit of 28.5 and a reward column at least 60 wide, all before
 * scaling.
 */
function makeStyles(unit: typeof portrait, scale: (length: number) => number) {
  const square = (side: number) => ({width: scale(side), height: scale(side)});
  return StyleSheet.create({
    row: {
      height: scale(unit.height),
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scale(unit.start),
      backgroundColor: colors.white,
    },
    withOutfit: {paddingRight: scale(5)},
    coinsOnly: {paddingRight: scale(20)},
    places: {width: scale(unit.places), justifyContent: 'center'},
    chest: {width: scale(unit.chest), height: scale((unit.chest * REWARD1.height) / REWARD1.width)},
    title: {fontSize: scale(unit.font), lineHeight: scale(unit.font * 1.3), color: colors.ink},
    mark: {flex: 1, alignItems: 'flex-start'},
    bubble: {fontSize: scale(unit.bubble)},
    reward: {minWidth: scale(unit.prize * 2), alignItems: 'center'},
    coin: square(unit.prize * 0.8),
    outfit: {...square(unit.prize * 0.95), resizeMode: 'contain'},
    prize: {marginTop: scale(2), fontSize: scale(unit.small), lineHeight: scale(unit.small * 1.3), color: colors.ink},
    best: {color: colors.red},
  });
}
/**
 * Sizes and scale function belong together: a table passed with the other layout's function would
 * give wrong lengths.
 */
const portraitStyles = () => makeStyles(portrait, scaleSize_portrait);
const landscapeStyles = () => makeStyles(landscape, scaleSize_landscape);
