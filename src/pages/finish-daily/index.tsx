import React, {useEffect, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {GLOBAL} from '#/common/Global';
import {isHdMode, scaleSize_portrait as unit, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {growIn, Keyframes} from '#/component/Keyframes';
import {MainButton} from '#/component/MainButton';
import {RichView} from '#/component/RichView';
import {HBase} from '#/component/StyledText/HBase';
import {VoiceType} from '#/data/Enumerations';
import type {GiftEntry} from '#/data/types/dailies';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useLeave} from '#/hooks/useLeave';
import {useMonthConfig} from '#/managers/DailiesManager';
import {hintOf} from '#/pages/dailies/GiftTower';
import {appDate, keyOf} from '#/pages/dailies/month';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {timestampToDay} from '#/utils/Utils';
import {Friends} from './Friends';
import {useEntrance, type Offset, type Point} from './useEntrance';
import {isFull, weekOf} from './week';
import {WeekRow} from './WeekRow';

const COINS = 8;
const COIN = 30;
/** A ring around the rabbit. */
const coinStarts = (): Point[] =>
  Array.from({length: COINS}, (_, i) => {
    const turn = ((i + 0.5) / COINS) * 2 * Math.PI;
    return {x: unit(140 * Math.sin(turn)), y: unit(-112 * Math.cos(turn))};
  });

/** Plain, until the month has a sky of its own. */
const sky = {
  class: 'LinearGradient',
  colors: [colors.night, colors.violet],
  style: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
};

const play = (sound: VoiceType) => SoundService.getInstance().playEffect(sound);
const middleOf = (view: View) =>
  new Promise<Point>(resolve => {
    view.measureInWindow((x, y, width, height) => resolve({x: x + width / 2, y: y + height / 2}));
  });

function Coin({offset: {x, y}, opacity}: {offset: Offset; opacity: SharedValue<number>}) {
  const place = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{translateX: x.value}, {translateY: y.value}],
  }));
  const styles = useStyleSheet(makeStyles);
  return (
    <Reanimated.View style={[styles.coin, place]}>
      <Image source={pictures.finish_coin.source} style={styles.coinPicture} />
    </Reanimated.View>
  );
}

/** Today's check-in may have unlocked a gift that the server has not announced yet. */
const unlocked = (gifts: GiftEntry[], count: number) =>
  gifts.map(gift => ({...gift, isAcquired: gift.isAcquired || gift.day <= count}));

/**
 * The button leads to the gifts, or home if the kid has already been there. In HD it leads home unless a gift can be
 * claimed.
 */
function useTarget(gifts: GiftEntry[]) {
  const isHd = useHdMode();
  const isInFront = useIsInFront();
  const [hasOpened, setOpened] = useState(false);
  const isGiftNear = gifts.some(({isAcquired, isClaimed}) => isAcquired && !isClaimed);
  const isHome = (hasOpened && isInFront) || (isHd && !isGiftNear);
  return {target: isHome ? ('home' as const) : ('dailies' as const), setOpened};
}

/** Celebrates the check-in of the day. */
export function FinishDaily() {
  const styles = useStyleSheet(makeStyles);
  const insets = useSafeAreaInsets();
  const leave = useLeave();
  const [now] = useState(appDate);
  const records = useDailiesStore(state => state.checkInRecordMap);
  const count = useDailiesStore(state => state.checkInDays[keyOf(now)]) ?? 0;
  const stored = useDailiesStore(state => state.bluePrintMap[keyOf(now)]) ?? [];
  const gifts = unlocked(stored, count);
  const month = useMonthConfig(now.getTime());
  const week = weekOf({now, records, gifts, count});
  const isWeekFull = isFull(week, records);
  const {target, setOpened} = useTarget(gifts);

  useEffect(() => {
    LocalStorageHelper.viewedFinishDailyScreen = timestampToDay(now.getTime());
  }, [now]);

  const ring = useRef<View>(null);
  const counter = useRef<View>(null);
  const [isCounted, setCounted] = useState(false);
  const [endLocation, setEndLocation] = useState<Point>();
  // Again when the device turns, as it does after a landscape game.
  async function measure() {
    if (isCounted || !ring.current || !counter.current) return;
    // Both at the same time, because the screen may still be sliding in.
    const [from, to] = await Promise.all([middleOf(ring.current), middleOf(counter.current)]);
    const [x, y] = [to.x - from.x, to.y - from.y];
    setEndLocation(known => (known?.x === x && known.y === y ? known : {x, y}));
  }

  const [isSunShown, setSunShown] = useState(false);
  const entrance = useEntrance(coinStarts, endLocation, {
    showSmallSun() {
      setSunShown(true);
      play(isWeekFull ? VoiceType.BIG_SUN_ACTIVE : VoiceType.SMALL_SUN_ACTIVE);
    },
    playCoinAnimation: () => play(VoiceType.ADD_COINS),
    onCoinAnimationEnd: () => setCounted(true),
  });
  const {calendarOpacityValue, calendarScaleValue, encouragementOpacityValue, coinOpacityValue} = entrance;
  const {coinsSharedValue, buttonScaleValue, buttonOpacityValue} = entrance;
  const calendar = useAnimatedStyle(() => ({
    opacity: calendarOpacityValue.value,
    transform: [{scale: calendarScaleValue.value}],
  }));
  const encouragement = useAnimatedStyle(() => ({opacity: encouragementOpacityValue.value}));
  const withCoins = useAnimatedStyle(() => ({opacity: coinOpacityValue.value}));
  const button = useAnimatedStyle(() => ({
    opacity: buttonOpacityValue.value,
    transform: [{scale: buttonScaleValue.value}],
    // Invisible buttons take touches too: a child that taps on after the game would leave before this one shows.
    pointerEvents: buttonOpacityValue.value ? ('auto' as const) : ('none' as const),
  }));

  function goOn() {
    AnalyticsModule.appClick({$element_id: 'finish-daily', $element_content: target, game_duration: count});
    if (target === 'home') {
      leave();
      return;
    }
    GLOBAL.navigator.navigate('dailies');
    setOpened(true);
  }

  const shownCount = isCounted ? count : Math.max(0, count - 1);
  return (
    <View style={styles.page} onLayout={() => void measure()}>
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <RichView json={{...sky, ...month?.finishedPopup.background}} />
      {month && <Friends />}
      <View style={[styles.counter, {marginTop: insets.top + unit(10)}]}>
        <Reanimated.View style={withCoins}>
          <HBase style={styles.plus}>+1</HBase>
        </Reanimated.View>
        <View style={styles.pill}>
          <View ref={counter} collapsable={false}>
            {month ? (
              <ResourceImage source={month.badge.active} style={styles.badge} />
            ) : (
              <Image source={pictures.daily_finished.source} style={styles.badge} />
            )}
          </View>
          <Keyframes key={shownCount} frames={growIn(isCounted ? 2 : 1)} duration={300}>
            <HBase style={styles.count}>{shownCount}</HBase>
          </Keyframes>
        </View>
      </View>
      <Reanimated.View style={[styles.week, calendar]}>
        <WeekRow week={week} month={month} isSunShown={isSunShown} isFull={isWeekFull} />
      </Reanimated.View>
      <View style={styles.middle}>
        <Reanimated.View style={[styles.encouragement, encouragement]}>
          <Image source={pictures.daily_encouragement.source} style={styles.rabbit} />
          <HBase style={styles.title}>{byLang('今日打卡成功', 'Checked in for today!')}</HBase>
          <HBase style={styles.hint}>{hintOf(gifts, count)}</HBase>
        </Reanimated.View>
        <View ref={ring} collapsable={false} style={styles.ring}>
          {coinsSharedValue.map((offset, i) => (
            <Coin key={i} offset={offset} opacity={coinOpacityValue} />
          ))}
        </View>
      </View>
      <Reanimated.View style={[styles.button, {marginBottom: insets.bottom + unit(60)}, button]}>
        <MainButton
          label={target === 'home' ? byLang('完成', 'Done') : byLang('去看看礼物', 'See the gifts')}
          onPress={goOn}
        />
      </Reanimated.View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', backgroundColor: colors.night, overflow: 'hidden'},
    counter: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', marginRight: unit(16)},
    plus: {marginRight: unit(8), fontSize: unit(20), lineHeight: unit(28), color: colors.yellow},
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(6),
      height: unit(36),
      paddingLeft: unit(4),
      paddingRight: unit(14),
      borderRadius: unit(18),
      backgroundColor: 'rgba(0, 0, 0, 0.25)',
    },
    badge: {width: unit(28), height: unit(28)},
    count: {fontSize: unit(20), lineHeight: unit(28), color: colors.white},
    week: {flexDirection: 'row', marginTop: unit(26)},
    middle: {flex: 1, alignItems: 'center', justifyContent: 'center'},
    encouragement: {alignItems: 'center'},
    rabbit: isHdMode() ? {width: unit(340), height: unit(204)} : {width: unit(250), height: unit(150)},
    title: {marginTop: unit(10), fontSize: unit(26), lineHeight: unit(36), color: colors.white},
    hint: {marginTop: unit(4), fontSize: unit(16), lineHeight: unit(24), color: '#fff3a6'},
    ring: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'none',
    },
    coin: {position: 'absolute'},
    coinPicture: {width: unit(COIN), height: unit(COIN)},
    button: {width: unit(215)},
  });
