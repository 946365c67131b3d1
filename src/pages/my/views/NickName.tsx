import React from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {scaleSize, scaleSizeForFloat, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H11, H12, H14, H15, H18} from '#/component';
import {CurrentAvatarView} from '#/component/AvatarView';
import {BadgePicture} from '#/component/BadgePicture';
import {Glyph} from '#/component/Glyph';
import {MainButton} from '#/component/MainButton';
import {NewOutfitsDot} from '#/component/NewOutfitsDot';
import {RedDot} from '#/component/RedDot';
import {TouchableScale} from '#/component/TouchableScale';
import type {UserBadge} from '#/data/types/badges';
import {isUnclaimed} from '#/managers/BadgeManager/awards';
import {useGradeLabel} from '#/managers/KnowledgeManager/useGradeLabel';
import {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {jump2Login, jump2PersonalInfo} from '../actions';
import {earnedBadges} from '../earnedBadges';

const noBadges: UserBadge[] = [];
/** There is no room for more; the number counts all of them. */
const SHOWN_BADGES = 3;

function Coins() {
  const styles = useStyleSheet(makeStyles);
  const coins = useAppSelector(({user}) => user.curCoins);
  return (
    <TouchableScale
      accessibilityLabel={`${byLang('金币', 'Coins')} ${coins}`}
      style={styles.chip}
      onPress={() => readyNavigator()?.navigate('DressSystem')}
    >
      <Image source={Images.DRESS.COIN.source} style={styles.coin} />
      <H14 style={styles.number}>{coins}</H14>
      <NewOutfitsDot size={11} offset={[-4, -1]} />
    </TouchableScale>
  );
}

function Badges() {
  const styles = useStyleSheet(makeStyles);
  const badges = earnedBadges(useAppSelector(({user}) => user.user_all_badges) ?? noBadges);
  if (!badges.length) return null;
  return (
    <TouchableScale
      accessibilityLabel={`${Strings.my_badges} ${badges.length}`}
      style={styles.chip}
      onPress={() => readyNavigator()?.navigate('personal-badge')}
    >
      {badges.slice(0, SHOWN_BADGES).map(({badge_id}) => (
        <BadgePicture key={badge_id} id={badge_id} isEarned size={scaleSize(18)} />
      ))}
      <H14 style={styles.number}>{badges.length}</H14>
      <Glyph name="right" size={scaleSize(12)} color="#ffdf80" />
      {badges.some(isUnclaimed) && <RedDot size={11} offset={[-4, -1]} />}
    </TouchableScale>
  );
}

function Kid() {
  const styles = useStyleSheet(makeStyles);
  const name = useAppSelector(({user}) => user.user_name);
  const grade = useGradeLabel();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={Strings.currentChild}
      style={styles.kid}
      onPress={jump2PersonalInfo}
    >
      <View style={styles.disc}>
        <CurrentAvatarView style={{transform: [{translateY: scaleSize(4)}, {scale: scaleSizeForFloat(0.8)}]}} />
      </View>
      <View style={styles.column}>
        <H12 style={styles.label}>{Strings.currentChild}</H12>
        <View style={styles.line}>
          <H18 numberOfLines={1} style={styles.name}>
            {name}
          </H18>
          {grade !== '' && (
            <View style={styles.pill}>
              <H11 style={styles.grade}>{grade}</H11>
            </View>
          )}
        </View>
        <View style={styles.chips}>
          <Coins />
          <Badges />
        </View>
      </View>
      <Glyph name="right" size={scaleSize(20)} color={colors.white} />
    </Pressable>
  );
}

function Guest() {
  const styles = useStyleSheet(makeStyles);
  const hasMakersAccount = useAppSelector(({user}) => Boolean(user.lenovo_openid));
  const caption = hasMakersAccount ? byLang('绑定手机号码', 'Link a phone number') : Strings.login_one_signin;
  return (
    <View style={styles.guest}>
      <View>
        <Image source={pictures.my_mascot.source} style={styles.mascot} />
        <Image source={pictures.my_hi.source} style={styles.hi} />
      </View>
      <View style={styles.signIn}>
        <MainButton
          isDeep
          activeScale={0.98}
          height={44}
          label={<H15 style={styles.caption}>{caption}</H15>}
          onPress={jump2Login}
        />
        <H12 style={styles.note}>{Strings.login_save_learn_record}</H12>
      </View>
    </View>
  );
}

/** Header of the portrait page: the current kid, or the login button. */
export function NickName() {
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  return isRegistered ? <Kid /> : <Guest />;
}

const makeStyles = (s: (length: number) => number) =>
  StyleSheet.create({
    kid: {height: s(110), flexDirection: 'row', alignItems: 'center', gap: s(14), paddingHorizontal: s(20)},
    disc: {
      width: s(76),
      height: s(76),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: s(3),
      borderColor: colors.white,
      borderRadius: s(38),
      backgroundColor: colors.lilac,
      overflow: 'hidden',
    },
    column: {flex: 1},
    label: {color: colors.white, opacity: 0.6},
    line: {flexDirection: 'row', alignItems: 'center', gap: s(8), marginTop: s(5)},
    name: {flexShrink: 1, color: colors.white},
    pill: {
      height: s(16),
      justifyContent: 'center',
      paddingHorizontal: s(7),
      borderWidth: 1,
      borderColor: colors.blue,
      borderRadius: s(8),
      backgroundColor: 'rgb(232,245,254)',
    },
    grade: {color: colors.blue, marginTop: s(1), lineHeight: s(13)},
    chips: {flexDirection: 'row', gap: s(10), marginTop: s(9)},
    chip: {
      height: s(24),
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(3),
      paddingHorizontal: s(8),
      borderRadius: s(12),
      backgroundColor: 'rgba(31, 12, 142, 0.35)',
    },
    coin: {width: s(14), height: s(14)},
    number: {color: '#ffdf80'},

    guest: {height: s(110), flexDirection: 'row', alignItems: 'center', paddingHorizontal: s(28), gap: s(26)},
    mascot: {width: s(66), height: s(103.7)},
    hi: {position: 'absolute', top: s(2), left: s(58), width: s(30), height: s(27.5)},
    signIn: {flex: 1, gap: s(8)},
    caption: {color: colors.white},
    note: {textAlign: 'center', color: 'rgba(255, 255, 255, 0.85)'},
  });
