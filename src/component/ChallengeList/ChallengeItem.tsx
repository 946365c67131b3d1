/*
 * Draws one tournament as a card of stacked layers and opens its first page on a press. The
 * component keeps no state and no timer: the texts, the clock icon and the enrolled mark all
 * follow from the `item` it is given, so a new time needs a new item. Whether the tournament runs
 * and what its status says is decided in `cards`, which the lists use too. The styles come from
 * `makeStyles`, where the card and its pictures share one size.
 */
import React from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {DefaultImage} from '#/component/DefaultImage';
import {Glyph} from '#/component/Glyph';
import {H10, H12, H18} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import type {ChallengeListItem} from '#/data/types/challenges';
import {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {isRunning, statusOf} from './cards';

type Props = {
  item: ChallengeListItem;
  /** Names the place in analytics. */
  entryPoint: string;
  /** For the card and its picture. */
  style?: StyleProp<ViewStyle>;
};

/** A card that invites to one tournament. Its remaining time changes only when the parent reads the list again. */
export function ChallengeItem({item, entryPoint, style}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {id, title, onlineImg, onlineImgPath, topPrize, isParticipate} = item;
  // Compares the two times inside the item, not the clock of the device. The end is exclusive:
  // with `endTime` 100, a `currentTime` of 99 still runs and 100 does not. `statusOf` applies the
  // same test, so the clock icon appears exactly when the text is a countdown.
  const runs = isRunning(item);
  // Every language except "en" gets the Chinese badge.
  const badge = GLOBAL.shortLang === 'en' ? pictures.challenge_badge_en : pictures.challenge_badge_zh;

  // The feedback and the event come first and do not depend on the navigation: without a ready
  // navigator the press is still counted, but no page opens. The entry point "Home" gives the
  // event name "Home_ChallengeItem", and the empty one of the challenge page gives
  // "_ChallengeItem".
  function open() {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
    AnalyticsModule.clickEvent({eventName: `${entryPoint}_ChallengeItem`, eventDetail: String(id)});
    readyNavigator()?.navigate('challenge-first', {challengeId: id});
  }
  // Later children lie over earlier ones, so the order here is the stacking order. The bundled
  // picture is drawn first and stays visible when `onlineImg` is empty. `style` goes to the card
  // and to both picture layers, after their own styles, so that a size set by the caller changes
  // them together.
  return (
    <TouchableScale
      accessibilityLabel={title}
      activeOpacity={0.9}
      activeScale={0.99}
      sensorsdataparams={{$element_id: 'ChallengeItem'}}
      style={[styles.card, style]}
      onPress={open}
    >
      <View style={[styles.picture, style]}>
        <Image source={pictures.challenge_card.source} resizeMode="cover" style={styles.plain} />
      </View>
      {onlineImg !== '' && (
        <DefaultImage onlineImg={onlineImg} onlineImgPath={onlineImgPath} style={[styles.picture, style]} />
      )}
      <View style={styles.words}>
        <H18 numberOfLines={2} style={styles.title}>
          {title}
        </H18>
        <View style={styles.row}>
          <H12 style={styles.white}>{Strings.challenge_top_prize}</H12>
          <Image source={Images.DRESS.COIN.source} style={styles.coin} />
          <H12 style={styles.white}>{topPrize}</H12>
        </View>
      </View>
      {isParticipate && runs && (
        <View style={styles.enrolled}>
          <H10 style={styles.white}>{Strings.challenge_enrolled}</H10>
        </View>
      )}
      <View style={[styles.row, styles.status]}>
        {runs && <Glyph name="clock" size={scale(14)} color={colors.white} />}
        <H12 style={styles.white}>{statusOf(item)}</H12>
      </View>
      <Image source={badge.source} style={[styles.badge, {width: scale(badge.width), height: scale(badge.height)}]} />
    </TouchableScale>
  );
}

const makeStyles = () => {
  // Serves as the corner radius and also as the distance of the words, the status and the badge
  // from the edges, so a change moves them as well. The enrolled mark sits right in the top corner
  // and needs the same radius to follow the outline of the card.
  const round = scale(15);
  // Shared by the card and the pictures. The card does not clip its children, so each picture
  // layer needs the radius and its own `overflow`.
  const size = {width: scale(340), height: scale(151), borderRadius: round};
  return StyleSheet.create({
    card: {...size, backgroundColor: colors.white, boxShadow: `0 ${scale(2)}px ${scale(6)}px rgba(31, 39, 62, 0.12)`},
    picture: {...size, position: 'absolute', overflow: 'hidden'},
    /** Shows while the tournament's own picture is missing. */
    plain: {width: '100%', height: '100%'},
    white: {color: colors.white},
    words: {position: 'absolute', top: round, left: round},
    title: {maxWidth: scale(150), lineHeight: scale(23), marginBottom: scale(10), color: colors.white},
    row: {flexDirection: 'row', alignItems: 'center'},
    coin: {width: scale(12), height: scale(12), marginRight: scale(4)},
    enrolled: {
      position: 'absolute',
      top: 0,
      right: 0,
      height: scale(18),
      justifyContent: 'center',
      paddingHorizontal: scale(10),
      borderTopRightRadius: round,
      borderBottomLeftRadius: round,
      backgroundColor: 'rgb(45, 193, 140)',
    },
    status: {
      position: 'absolute',
      left: round,
      bottom: round,
      height: scale(25),
      gap: scale(6),
      paddingHorizontal: scale(8),
      borderRadius: scale(12),
      backgroundColor: 'rgba(0, 0, 0, 0.36)',
    },
    badge: {position: 'absolute', right: round, bottom: round},
  });
};
