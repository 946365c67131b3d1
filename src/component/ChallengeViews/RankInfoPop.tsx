/*
 * Shows one player on a card with name, place, like button and an animated rabbit in that player's
 * clothes. The outer component controls visibility and the back key, while the inner card chooses
 * its data: the user's own name and outfit come from the store, those of others from the board
 * entry. The like state is not kept here. A tap only reports the player's code, and the heart and
 * count change when the parent passes a new entry.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CloseButton} from '#/component/CloseButton';
import {CustomizeModal} from '#/component/CustomizeModal';
import {useDressedRabbit} from '#/component/DressUpPageRabbitLottie/useDressedRabbit';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useIsInFront} from '#/hooks/useIsInFront';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {cardScale, placeOf} from './look';
import type {RankInfoPopProps} from './types';

/**
 * Reads the outfit from the picture's name: the part before '.png' is split at the underscores, so
 * '12_5.png' gives [12, 5]. A piece that is not numeric becomes NaN, so the string must hold
 * nothing but numbers and underscores before the extension.
 */
const wornBy = (headimgurl: string) => headimgurl.split('.png')[0]!.split('_').map(Number);

/**
 * The click is recorded even when no navigator is ready; in that case the optional call simply
 * opens nothing.
 */
function editName() {
  AnalyticsModule.click('EditUserName');
  readyNavigator()?.navigate('UserName');
}

function openWardrobe() {
  // Closes the board's overlay first, because the wardrobe would open below it.
  ChallengeManager.getInstance().hide();
  // As hide has already run, the board is closed even if there is no navigator to open the
  // wardrobe.
  readyNavigator()?.navigate('DressSystem');
}

/**
 * The card never sees visible, which is meant for the surrounding modal alone.
 */
type CardProps = Omit<RankInfoPopProps, 'visible'>;

function Card({
  rankInfo,
  praiseDisabled,
  closePop,
  toggleRankLike,
  isDismissEditName,
  template,
  isLandscape,
}: CardProps) {
  const styles = useStyleSheet(isLandscape ? landscapeStyles : portraitStyles);
  // Name and outfit are read from the store, so a change made in the name or wardrobe screen
  // reaches an open card without a reload of the board.
  const code = useAppSelector(({user}) => user.user_code);
  const name = useAppSelector(({user}) => user.user_name);
  // The fallback stands outside the selector. Inside it, each call would return a new array, which
  // a comparison by reference takes for a change.
  const worn = useAppSelector(({user}) => user.cur_dress) ?? [];
  const {user_code, nickname, headimgurl, is_liked, like_count} = rankInfo;
  // This one comparison decides on three things: which name is shown, whether the pencil may
  // appear, and where the outfit comes from.
  const isOwn = user_code === code;
  // The result can be empty, and the card then leaves the rabbit out. The rabbit is positioned
  // absolutely, so nothing else moves.
  const rabbit = useDressedRabbit(template, isOwn ? worn : wornBy(headimgurl));
  return (
    <>
      <View style={styles.card}>
        <Image source={pictures.rank_bg.source} style={styles.ground} />
        <View style={styles.title}>
          <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
            {isOwn ? name : nickname}
          </HBase>
          {isOwn && !isDismissEditName && (
            <TouchableScale
              accessibilityLabel={byLang('修改名字', 'Change my name')}
              hitSlop={12}
              style={styles.edit}
              onPress={editName}
            >
              <Glyph name="pencil" size={styles.pencil.width} color={colors.white} />
            </TouchableScale>
          )}
        </View>
        {rabbit && (
          <LottieView
            source={rabbit}
            autoPlay
            loop
            resizeMode="cover"
            enableMergePathsAndroidForKitKatAndAbove
            style={styles.rabbit}
          />
        )}
        <HBase style={styles.rank}>{Strings.formatString(Strings.challenge_rank, placeOf(rankInfo) ?? '-')}</HBase>
        <TouchableScale
          accessibilityLabel={byLang('换装', 'Dress up')}
          activeScale={0.9}
          style={styles.dress}
          onPress={openWardrobe}
        >
          <Glyph name="hanger" size={styles.hanger.width} color={colors.ink} />
        </TouchableScale>
        <View style={styles.praise}>
          <TouchableScale
            accessibilityLabel={`${is_liked ? byLang('取消点赞', 'Unlike') : byLang('点赞', 'Like')} ${like_count}`}
            activeScale={0.99}
            activeOpacity={0.9}
            disabled={praiseDisabled}
            style={[styles.like, is_liked && styles.liked]}
            onPress={() => toggleRankLike(user_code)}
          >
            <Glyph name={is_liked ? 'heart' : 'heartLine'} size={styles.heart.width} color={colors.white} />
            <HBase style={styles.count}>{like_count}</HBase>
          </TouchableScale>
        </View>
      </View>
      <CloseButton style={styles.close} onPress={closePop} />
    </>
  );
}

/** Shows a player and the rabbit in the player's outfit. It covers its parent, so place it in the page's root. */
export function RankInfoPop({visible, ...card}: RankInfoPopProps) {
  // If another screen is in front, the back key belongs to that screen.
  const isInFront = useIsInFront();
  // The back key and the close button share closePop, so both ways out behave the same.
  return (
    <CustomizeModal visible={visible} style={layer} onRequestClose={isInFront ? card.closePop : undefined}>
      <Card {...card} />
    </CustomizeModal>
  );
}

/**
 * Sets the stacking order only and, unlike the layer of the rules popup, no dimming colour.
 */
const layer = {zIndex: 2};

/** Positions follow the card's picture: the rabbit is on the block, and the place on the block's front. */
function makeStyles(scale: (length: number) => number) {
  // Also used for the pencil, hanger and heart, whose width is handed to Glyph as its size.
  const square = (side: number) => ({width: scale(side), height: scale(side)});
  // The line height grows with the font: text(20) gets 27 units, text(18) gets 24.3.
  const text = (size: number) => ({fontSize: scale(size), lineHeight: scale(size * 1.35), color: colors.white});
  // In design units the rabbit spans 55 to 258, the place starts at 269 and ends near 293, and the
  // like button spans 322 to 372 of the card's 398. A new picture or a taller element means
  // checking all of these together.
  return StyleSheet.create({
    card: {width: scale(300), height: scale(398), alignItems: 'center'},
    ground: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    title: {
      position: 'absolute',
      top: scale(20),
      maxWidth: scale(250),
      flexDirection: 'row',
      alignItems: 'center',
    },
    name: {...text(20), flexShrink: 1},
    edit: {marginLeft: scale(8), opacity: 0.6},
    pencil: square(19),
    rabbit: {position: 'absolute', top: scale(55), width: scale(113), height: scale(203)},
    rank: {...text(18), position: 'absolute', top: scale(269)},
    dress: {
      ...square(32),
      position: 'absolute',
      top: scale(223),
      right: scale(14),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(16),
      backgroundColor: colors.yellow,
    },
    hanger: square(22),
    /** White, since the yellow of a liked player is not quite opaque. */
    praise: {position: 'absolute', bottom: scale(26), borderRadius: scale(25), backgroundColor: colors.white},
    like: {
      width: scale(225),
      height: scale(50),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scale(8),
      borderRadius: scale(25),
      backgroundColor: '#ffdc19',
    },
    liked: {backgroundColor: 'rgba(255,220,25, 0.85)'},
    heart: square(26),
    count: text(24),
    close: {...square(30), marginTop: scale(20)},
  });
}
/**
 * Each function asks cardScale when the styles are built, so the two orientations differ in scale
 * only and share all proportions.
 */
const portraitStyles = () => makeStyles(cardScale(false));
const landscapeStyles = () => makeStyles(cardScale(true));
