import React, {useState, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedReaction, useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {getStatusBarHeight, scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {homeItemsOffset} from '#/common/screenRecords';
import {AfterFirstFrame} from '#/component/AfterFirstFrame';
import {Banners} from '#/component/Banners';
import {BannerPosition} from '#/data/DataType';
import {selectBannerPlace, selectHasHomeBanners} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {PATH_WIDTH} from '../look';
import {CurrentLevel} from './CurrentLevel';
import {Ground} from './Ground';
import {WavingHost} from './WavingHost';

type Props = {
  /** The path's scroll offset, up to `dockHeight`. */
  way: SharedValue<number>;
  /** Scroll distance over which the level bar replaces the header. */
  dockHeight: number;
  /** The level bar. */
  children: ReactNode;
};

/** The top of the page in the V8 style: the header scrolls away with the path while the level bar replaces it. */
export function DockingHeader({way, dockHeight, children}: Props) {
  const [halvesDone, setHalvesDone] = useState(0);
  const isDocked = halvesDone > 0;
  useAnimatedReaction(
    () => Math.floor((2 * way.get()) / dockHeight),
    (now, before) => {
      if (now !== before) scheduleOnRN(setHalvesDone, now);
    },
  );
  const lift = useAnimatedStyle(() => ({
    opacity: Math.min(1, 1 - way.get() / dockHeight),
    transform: [{translateY: -way.get()}],
  }));
  const fadeIn = useAnimatedStyle(() => ({opacity: Math.max(0, way.get() / dockHeight)}));
  const settle = useAnimatedStyle(() => ({transform: [{translateY: dockHeight - way.get()}]}));
  const holdsBanners = useAppSelector(selectBannerPlace) === 'header';
  const hasHost = !useAppSelector(selectHasHomeBanners) || !holdsBanners;
  const styles = useStyleSheet(makeStyles);
  const top = homeItemsOffset.headerHeight - scaleSize_portrait(78);
  const strip = {height: homeItemsOffset.blurHeaderHeight, paddingTop: getStatusBarHeight()};
  return (
    <>
      <Reanimated.View aria-hidden={isDocked} style={[styles.header, {top}, lift]}>
        <View style={styles.chip}>
          <CurrentLevel />
        </View>
        {holdsBanners && <Banners position={BannerPosition.Game} style={styles.banners} />}
        {hasHost && halvesDone < 2 && <WavingHost />}
      </Reanimated.View>
      <Reanimated.View aria-hidden={!isDocked} style={[styles.strip, strip, !isDocked && styles.untouchable, fadeIn]}>
        <AfterFirstFrame>
          <Ground skyOnly />
          <Reanimated.View style={settle}>{children}</Reanimated.View>
        </AfterFirstFrame>
      </Reanimated.View>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    header: {
      position: 'absolute',
      width: scaleSize(PATH_WIDTH) + scaleSize_portrait(20),
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'flex-start',
      justifyContent: 'space-between',
      pointerEvents: 'box-none',
    },
    chip: {marginTop: scaleSize_portrait(18)},
    banners: {
      width: scaleSize_portrait(240),
      height: scaleSize_portrait(64),
      marginTop: scaleSize_portrait(2),
      marginRight: scaleSize_portrait(10),
      borderRadius: scaleSize_portrait(14),
    },
    strip: {
      ...StyleSheet.absoluteFill,
      bottom: 'auto',
      alignItems: 'center',
    },
    untouchable: {pointerEvents: 'none'},
  });
