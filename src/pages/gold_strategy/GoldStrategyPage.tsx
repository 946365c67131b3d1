import React from 'react';
import {Image, StyleSheet, View, type ImageStyle, type StyleProp} from 'react-native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H15, H20, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {PageContent} from '#/component/PageContent';
import type {RouteParams} from '#/data/routes';
import {showLogin} from '#/flows/loginRoad';
import {useCooldown} from '#/hooks/useCooldown';
import {useLeave} from '#/hooks/useLeave';
import {StoreManager} from '#/managers/StoreManager';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';

type DrawnPicture = (typeof Images.GOLD_STRATEGY)[keyof typeof Images.GOLD_STRATEGY];

interface Way {
  picture: DrawnPicture;
  title: string;
  /** How much it is recommended, up to 5. */
  stars: number;
  note: string;
  coins: number;
  open(): void;
}

export type GoldStrategyNavigation = NativeStackNavigationProp<RouteParams>;
type Props = {is_registered_user: boolean; navigation: GoldStrategyNavigation};

const Decoration = ({picture, style}: {picture: DrawnPicture; style: StyleProp<ImageStyle>}) => (
  <Image
    source={picture.source}
    style={[
      {position: 'absolute', width: scaleSize_portrait(picture.width), height: scaleSize_portrait(picture.height)},
      style,
    ]}
  />
);

/** The ways to earn coins, each a tap away. */
export function GoldStrategyPage({is_registered_user, navigation}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {top} = useSafeAreaInsets();
  const leave = useLeave();
  const openTab = useOpenTab();
  const {actOnce} = useCooldown();
  const {BACK_ICON} = Images.GENERAL;
  const {DODUVA1, DODUVA2, GOLD_REWARD, EXERCISE, GAME, ORAL, CHALLENGE, REGISTER} = Images.GOLD_STRATEGY;

  function jump2FreeExercise() {
    AnalyticsModule.click('GoldStrategy_Exercise');
    GLOBAL.canShowChooseChapter = true;
    openTab('Catalog');
  }
  function jump2Game() {
    AnalyticsModule.click('GoldStrategy_Game');
    openTab('Home');
  }
  function jump2Oral() {
    AnalyticsModule.click('GoldStrategy_OralCalc');
    navigation.navigate('OralCalc');
  }
  function jump2Challenge() {
    AnalyticsModule.click('GoldStrategy_ChallengeList');
    openTab('ChallengeListPage');
  }
  function jump2Login() {
    AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'Gold_Strategy'});
    showLogin();
  }

  const way = (
    picture: DrawnPicture,
    title: string,
    stars: number,
    note: string,
    coins: number,
    open: () => void,
  ): Way => ({picture, title, stars, note, coins, open});
  const ways = [
    way(EXERCISE, Strings.gold_exercise, 4, Strings.gold_exercise_label, 15, jump2FreeExercise),
    way(GAME, Strings.gold_game, 2, Strings.gold_game_label, 25, jump2Game),
    way(ORAL, Strings.gold_oral, 4, Strings.gold_oral_label, 65, jump2Oral),
    way(CHALLENGE, Strings.gold_challenge, 3, Strings.gold_challenge_label, 2000, jump2Challenge),
  ];
  if (StoreManager.getInstance().isChinese() && !is_registered_user) {
    ways.push(way(REGISTER, Strings.gold_register, 5, Strings.gold_register_label, 150, jump2Login));
  }

  const renderCard = ({picture, title, stars, note, coins, open}: Way) => (
    <TouchableScale key={title} activeScale={0.98} style={styles.card} onPress={() => actOnce(open)}>
      <Image source={picture.source} style={styles.picture} />
      <View style={styles.words}>
        <H15 numberOfLines={1} style={styles.cardTitle}>
          {title}
        </H15>
        <View style={styles.stars}>
          <H12 style={styles.label}>{Strings.gold_star}</H12>
          {Array.from({length: stars}, (_, i) => (
            <Glyph key={i} name="star" size={scaleSize_portrait(12)} color={colors.amber} />
          ))}
        </View>
        <H12 numberOfLines={1} style={styles.label}>
          {Strings.formatString(note, coins)}
        </H12>
      </View>
      <View style={styles.go}>
        <Glyph name="right" size={scaleSize_portrait(12)} color={colors.ink} />
      </View>
    </TouchableScale>
  );
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Decoration picture={DODUVA1} style={styles.topLeft} />
      <Decoration picture={DODUVA2} style={styles.topRight} />
      <Decoration picture={DODUVA1} style={styles.bottomRight} />
      <PageContent
        scale={scaleSize_portrait}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.column, {paddingTop: top + scaleSize_portrait(16)}]}
      >
        <View>
          <Image source={GOLD_REWARD.source} style={styles.header} />
          <View style={styles.ribbon}>
            <H20 numberOfLines={1} style={styles.title}>
              {Strings.gold_strategy_title}
            </H20>
          </View>
        </View>
        {ways.map(renderCard)}
      </PageContent>
      <TouchableScale
        accessibilityLabel={Strings.warn_back}
        activeScale={0.9}
        activeOpacity={0.8}
        style={[styles.back, {top}]}
        onPress={() => leave()}
      >
        <Image
          source={BACK_ICON.source}
          tintColor="white"
          style={{width: scaleSize_portrait(BACK_ICON.width), height: scaleSize_portrait(BACK_ICON.height)}}
        />
      </TouchableScale>
    </View>
  );
}

const makeStyles = () => {
  const s = scaleSize_portrait;
  const {width, height} = Images.GOLD_STRATEGY.GOLD_REWARD;
  return StyleSheet.create({
    page: {flex: 1, overflow: 'hidden', backgroundColor: '#7d66f4'},
    topLeft: {top: 0, left: 0},
    topRight: {top: 0, right: 0},
    bottomRight: {right: s(-16), bottom: s(-12), transform: [{rotate: '180deg'}]},
    column: {alignItems: 'center', gap: s(12), paddingBottom: s(20)},
    header: {width: s(width), height: s(height)},
    /** Where the picture has its ribbon. */
    ribbon: {
      position: 'absolute',
      top: s(132),
      left: s(40),
      right: s(40),
      height: s(46),
      alignItems: 'center',
      justifyContent: 'center',
    },
    title: {color: colors.white},
    card: {
      width: s(335),
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(14),
      padding: s(14),
      borderRadius: s(20),
      backgroundColor: colors.white,
    },
    picture: {width: s(64), height: s(64)},
    words: {flex: 1, gap: s(5)},
    cardTitle: {color: colors.ink},
    stars: {flexDirection: 'row', alignItems: 'center', gap: s(2)},
    label: {color: colors.mute},
    go: {
      width: s(22),
      height: s(22),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: s(11),
      backgroundColor: colors.yellow,
    },
    back: {
      position: 'absolute',
      left: 0,
      width: s(54),
      height: s(44),
      alignItems: 'center',
      justifyContent: 'center',
    },
  });
};
