import React, {useContext, useEffect, useReducer, useState, type ComponentType} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize_portrait as s, TABBAR_HEIGHT, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H16} from '#/component';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import type {TabConfig} from '#/data/types/resources';
import {useBackKey} from '#/hooks/useBackKey';
import {useCooldown} from '#/hooks/useCooldown';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {TourGuideZone, useTourGuideController, type TooltipProps} from '#/library/TourGuideLibrary';
import {TourGuideViewManager} from '#/managers/TourGuideViewManager';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {NextStep} from '#/pages/home/views/NextStep';
import type {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

export type TabItem = TabConfig['tab'][number];

type Props = {
  tooltip: ComponentType<TooltipProps>;
  /** The step numbers of a tab: for the tab itself, and for the point in the middle of its upper edge. */
  stepsAt(tab: TabItem, index: number): {tab?: number; point?: number};
  /** The last button, the cross or the back key has ended the tour, or there is nothing to show. */
  onEnd(): void;
};

/** The page of a tour over the tab bar of the screen below: one see-through copy for each tab. */
export function TabBarTour({tooltip, stepsAt, onEnd}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const barHeight = useTabBarHeight();
  // Only the portrait layout has a tab bar.
  const {tab: shownTabs} = useContext(TabConfigContext);
  const tabs = (isHdMode() ? [] : shownTabs).map((item, index) => ({type: item.type, ...stepsAt(item, index)}));
  const hasSteps = tabs.some(({tab}) => tab);

  const {canStart, start, stop, getCurrentStep, eventEmitter} = useTourGuideController();
  const [isLaidOut, setLaidOut] = useState(false);
  const [layouts, countLayout] = useReducer((count: number) => count + 1, 0);
  const isFocused = useIsFocused();
  const isReady = canStart && isLaidOut;
  const latest = useSyncedRef({start, getCurrentStep, onEnd});
  useEffect(() => {
    const end = () => latest.current.onEnd();
    eventEmitter?.on('stop', end);
    return () => eventEmitter?.off('stop', end);
  }, [eventEmitter, latest]);
  // Repeated on focus: a screen above may have turned the phone, and a covered page can't close itself.
  useEffect(() => {
    if (!isFocused) return;
    if (!hasSteps) latest.current.onEnd();
    else if (isReady) latest.current.start(latest.current.getCurrentStep()?.name);
  }, [isFocused, hasSteps, isReady, layouts, latest]);
  useBackKey(() => {
    stop();
    return true;
  });

  function prepare() {
    TourGuideViewManager.getInstance().setTourGuideProvider({
      tooltipComponent: tooltip,
      tooltipStyle: {marginTop: 0, paddingTop: 0},
      wrapperStyle: {margin: 0, padding: 0},
      preventOutsideInteraction: true,
      androidStatusBarVisible: true,
      borderRadius: 0,
      backdropColor: 'rgba(0,0,0,0.8)',
      maskOffset: 0,
    });
    setLaidOut(true);
  }

  const copy = <View style={{width: s(60), height: s(TABBAR_HEIGHT + (bottom > 0 ? 8 : 0))}} />;
  return (
    <View style={styles.page} onLayout={countLayout}>
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <View style={[styles.bar, {height: barHeight}]}>
        {tabs.map(({type, tab, point}) => (
          <View key={type} onLayout={tab ? prepare : undefined}>
            {tab ? (
              <TourGuideZone zone={tab} borderRadius={s(15)} maskOffset={0}>
                {copy}
              </TourGuideZone>
            ) : (
              copy
            )}
            {point && <TourGuideZone zone={point} borderRadius={0} maskOffset={0} style={styles.point} />}
          </View>
        ))}
      </View>
    </View>
  );
}

/** How far the middle of a tab is from the left edge of the screen. */
export function useTabCentre(isTarget: (tab: TabItem) => boolean) {
  const {width} = useDimensions();
  const {tab} = useContext(TabConfigContext);
  return ((tab.findIndex(isTarget) + 0.5) * width) / tab.length;
}

/** The yellow button under or over a bubble. */
export function TourButton({tour, style}: {tour: TooltipProps; style: StyleProp<ViewStyle>}) {
  const styles = useStyleSheet(makeStyles);
  // Disabled until its tooltip is visible, so that quick taps don't skip steps.
  const {startCooldown, actOnce} = useCooldown();
  useEffect(startCooldown, [tour.currentStep, startCooldown]);
  const press = () => actOnce(() => (tour.isLastStep ? tour.handleStop() : tour.handleNext()));
  return (
    <NextStep
      text={tour.isLastStep ? byLang('开始探索', 'Start exploring') : Strings.next_step}
      colors={['#ffcc33', '#ffb526']}
      locations={[0, 1]}
      style={[styles.button, style]}
      onClick={press}
    />
  );
}

type BubbleProps = {
  picture: (typeof pictures)['tg_v7_1'];
  title: string;
  text: string;
  /** Where the picture leaves room for words, in its own units. */
  room: {left: number; top: number; width: number; height: number};
  style?: StyleProp<ViewStyle>;
};

/** Its words keep their size, because the picture has no more room. */
export function TourBubble({picture: {source, width, height}, title, text, room, style}: BubbleProps) {
  const styles = useStyleSheet(makeStyles);
  const size = {width: s(width), height: s(height)};
  const place = {left: s(room.left), top: s(room.top), width: s(room.width), height: s(room.height)};
  return (
    <View style={[size, style]}>
      <Image source={source} style={size} />
      <View style={[styles.words, place]}>
        <H16 allowFontScaling={false} style={styles.title}>
          {title}
        </H16>
        <H13 allowFontScaling={false} style={styles.text}>
          {text}
        </H13>
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, justifyContent: 'flex-end'},
    bar: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-around'},
    point: {
      position: 'absolute',
      top: 0,
      left: '50%',
      width: 0,
      height: 0,
      backgroundColor: 'rgba(70, 61, 188, 0.15)',
    },
    button: {
      alignSelf: 'center',
      width: s(140),
      height: s(45),
      borderRadius: s(23),
      backgroundColor: '#e3940e',
      boxShadow: `0 ${s(-2)}px 0 rgba(107, 128, 254, 0.3)`,
    },
    words: {position: 'absolute', justifyContent: 'center', gap: s(4)},
    title: {color: colors.ink},
    text: {color: colors.mute, lineHeight: s(18)},
  });
