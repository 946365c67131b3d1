/*
 * Draws a white card from one tournament record, with picture, title and description on top and
 * the best prize and a hint at the rules below. It keeps no state: the whole card is one button,
 * and a tap goes straight to the parent's callback. Texts are picked by language at each render,
 * and lengths pass through the portrait scale.
 */
import React from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {ChallengeInfo, RewardTier} from '#/data/types/challenges';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {serverPicture} from '#/utils/serverPicture';

/**
 * bestTier can be missing, for instance when RankList passes the first element of an empty reward
 * list, so the prize text is built only when a tier is there.
 */
type Props = {challengeInfo: ChallengeInfo; bestTier?: RewardTier; onPress?: () => void};

/** What the tournament is about. A tap opens its rules. */
export function ChallengeCard({challengeInfo: {title, description, image}, bestTier, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Just these two keys are read from the title and description records, so every language other
  // than Chinese gets the en-us text.
  const language = StoreManager.getInstance().isChinese() ? 'zh-cn' : 'en-us';
  return (
    <Pressable accessibilityRole="button" style={styles.card} onPress={onPress}>
      <View style={styles.top}>
        <View style={styles.frame}>
          {image !== '' && <Image source={{uri: serverPicture(image)}} style={styles.picture} />}
        </View>
        <View style={styles.texts}>
          <HBase numberOfLines={2} style={styles.title}>
            {title[language]}
          </HBase>
          <HBase numberOfLines={2} ellipsizeMode="tail" style={styles.description}>
            {description[language]}
          </HBase>
        </View>
      </View>
      <View style={styles.foot}>
        <HBase style={styles.prize}>{bestTier && Strings.challenge_top_prize + bestTier.coins}</HBase>
        <Image source={Images.DRESS.COIN.source} style={styles.coin} />
        <View style={styles.space} />
        <HBase style={styles.more}>{Strings.challenge_more_info}</HBase>
        <Glyph name="right" size={scale(12)} color={colors.violet} />
      </View>
    </Pressable>
  );
}

/**
 * The frame has a fixed size and its own background, so the texts keep their place when image is
 * an empty string and no picture is drawn. Its overflow setting clips the picture to the rounded
 * corners.
 */
const makeStyles = () =>
  StyleSheet.create({
    card: {marginTop: scale(14), borderRadius: scale(20), padding: scale(12), backgroundColor: colors.white},
    top: {flexDirection: 'row', gap: scale(12)},
    frame: {
      width: scale(118),
      height: scale(84),
      borderRadius: scale(12),
      overflow: 'hidden',
      backgroundColor: colors.mist,
    },
    picture: {width: '100%', height: '100%', resizeMode: 'cover'},
    texts: {flex: 1, justifyContent: 'center', gap: scale(5)},
    title: {fontSize: scale(17), lineHeight: scale(22), color: colors.ink},
    description: {fontSize: scale(12), lineHeight: scale(17), color: colors.mute},
    foot: {flexDirection: 'row', alignItems: 'center', marginTop: scale(10)},
    prize: {fontSize: scale(14), lineHeight: scale(19), color: colors.red},
    coin: {width: scale(18), height: scale(18), marginLeft: scale(4)},
    space: {flex: 1},
    more: {fontSize: scale(13), lineHeight: scale(18), color: colors.violet},
  });
