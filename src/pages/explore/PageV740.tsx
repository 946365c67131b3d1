import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {scaleSize, scaleSize_portrait, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {ChallengeList, PagedChallengeList} from '#/component/ChallengeList';
import {noButton} from '#/component/NavHeader';
import {useIsTab} from '#/hooks/useIsTab';
import {Night} from '#/pages/main/Landscape/Night';
import {FadingHeader, useFadingHeader} from '#/pages/mall-course-list/FadingHeader';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';
import {exploreEntries} from './entries';
import {Tile} from './Tile';
import {useRabbit} from './useRabbit';
import {WavingRabbit} from './WavingRabbit';

type Rabbit = Pick<ReturnType<typeof useRabbit>, 'rabbit' | 'onRabbitLayout'>;

function PortraitContent({rabbit, onRabbitLayout}: Rabbit) {
  const styles = useStyleSheet(makeStyles);
  const entries = exploreEntries();
  const tall = {width: scaleSize(160), height: scaleSize(180)};
  const flat = {width: scaleSize(160), height: scaleSize(100)};
  return (
    <>
      <PagedChallengeList page="explore" />
      <View style={styles.pair}>
        <Tile entry={entries.practice} {...tall} />
        <Tile entry={entries.explanation} {...tall} />
      </View>
      <View style={styles.pair} onLayout={onRabbitLayout}>
        <Tile entry={entries.videos} {...tall} />
        <WavingRabbit ref={rabbit} style={tall} />
      </View>
      <View style={styles.pair}>
        <Tile entry={entries.games} {...flat} />
        <Tile entry={entries.duels} {...flat} />
      </View>
      <Tile entry={entries.season} width={scaleSize(340)} height={scaleSize(110)} />
    </>
  );
}

/** Three tiles to a row; a running tournament takes the place of two. The rabbit stands beside them. */
function LandscapeContent({rabbit, onRabbitLayout}: Rabbit) {
  const styles = useStyleSheet(makeStyles);
  const entries = exploreEntries();
  const side = scaleSize(216);
  const square = {width: side, height: side};
  const wide = {width: scaleSize(482), height: side};
  return (
    <>
      <View style={styles.grid}>
        <View style={styles.first}>
          <Tile entry={entries.practice} {...square} />
        </View>
        <View style={styles.spaced}>
          <Tile entry={entries.explanation} {...square} />
        </View>
        <Tile entry={entries.videos} {...square} />
        <View style={styles.first}>
          <Tile entry={entries.games} {...square} isWide />
        </View>
        <View style={wide}>
          <ChallengeList entryPoint="Explore" style={wide} />
        </View>
      </View>
      <View style={styles.foot} onLayout={onRabbitLayout}>
        <View style={styles.first}>
          <Tile entry={entries.duels} {...square} />
        </View>
        <Tile entry={entries.season} {...wide} isWide />
        <WavingRabbit ref={rabbit} style={styles.aside} />
      </View>
    </>
  );
}

/** Links to the features outside the course. */
export function PageV740() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const isTab = useIsTab();
  const {onScroll, height, header} = useFadingHeader();
  const {rabbit, onRabbitLayout, ...scrolling} = useRabbit();
  const Content = isHd ? LandscapeContent : PortraitContent;
  return (
    <PageRoot background={<Night />} titleBar={null}>
      <Reanimated.ScrollView
        {...scrolling}
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, {paddingTop: height + scaleSize_portrait(13)}]}
      >
        <Content rabbit={rabbit} onRabbitLayout={onRabbitLayout} />
        {isTab ? <BottomTabBarSub /> : <BottomSafeSub />}
      </Reanimated.ScrollView>
      <FadingHeader {...header} title={byLang('拓展', 'Explore')} leftIcon={isTab ? noButton : undefined} />
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    // On a tablet the page needs this padding to scroll far enough for the header's full colour.
    content: {alignItems: 'center', gap: scaleSize(18, 30), paddingBottom: scaleSize(0, 24)},
    pair: {flexDirection: 'row', gap: scaleSize(20)},
    grid: {
      width: scaleSize(780),
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'flex-start',
      rowGap: scaleSize(30),
    },
    first: {marginLeft: scaleSize(13), marginRight: scaleSize(50)},
    spaced: {marginRight: scaleSize(50)},
    foot: {width: scaleSize(780), flexDirection: 'row'},
    aside: {position: 'absolute', left: '100%', bottom: 0, marginLeft: scaleSize(16)},
  });
