import React, {useCallback, useRef, useState} from 'react';
import {FlatList, Image, StyleSheet, View, type ViewToken} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import Reanimated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {GLOBAL} from '#/common/Global';
import {isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Backdrop} from '#/component/Backdrop';
import {Glyph} from '#/component/Glyph';
import {growIn, Keyframes} from '#/component/Keyframes';
import {LinearGradient} from '#/component/LinearGradient';
import {NavHeader} from '#/component/NavHeader';
import {TouchableScale} from '#/component/TouchableScale';
import type {LevelNode} from '#/data/types/course';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {defaultLevel} from '#/service/levels';
import {selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {backToHomePage, resetToHomePage} from '#/utils/NavigationUtils';
import {EvaluationStrip, offersEvaluation} from './EvaluationStrip';
import {LevelRow} from './LevelRow';
import {placeOfLevel, selectLevels, switchLevel} from './levels';
import {road} from './Road';
import {useEvaluation} from './useEvaluation';
import {usePreview} from './usePreview';

const GRASS = '#93e29f';
const List = Reanimated.createAnimatedComponent(FlatList<LevelNode>);
const AnimatedBackdrop = Reanimated.createAnimatedComponent(Backdrop);

/** The list opens on the meadow's upper edge. */
const scenePicture = () => (isHdMode() ? pictures.stage_scene_wide : pictures.stage_scene);

/** The header's ground shows once the list scrolls below it. */
function Header({offset, title}: {offset: {get(): number}; title: string}) {
  const ground = useAnimatedStyle(() => ({opacity: Math.min(1, Math.max(0, offset.get() / 60))}), [offset]);
  return (
    <View style={styles.header}>
      <AnimatedBackdrop
        blurType="light"
        blurAmount={12}
        overlayColor="rgba(214, 240, 255, 0.82)"
        style={[StyleSheet.absoluteFill, ground]}
      />
      <NavHeader docFlow tintColor="black" title={title} />
    </View>
  );
}

/** The levels as stops of a road through the meadow. */
export function V922() {
  const sheet = useStyleSheet(makeStyles);
  const navigation = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const {width} = useDimensions();
  const levels = useAppSelector(selectLevels);
  const currentId = useAppSelector(selectCurrentLevelId);
  const {grade_index = 0, grade_11_index} = useAppSelector(({user}) => user);
  const recommendedId = defaultLevel(grade_index, grade_11_index);
  const isPreview = usePreview();
  const evaluation = useEvaluation();

  const list = useRef<FlatList<LevelNode>>(null);
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));

  const [marked] = useState(() => placeOfLevel(levels, currentId));
  const [isAway, setAway] = useState(false);
  const onViewableItemsChanged = useCallback(
    ({changed}: {changed: ViewToken<LevelNode>[]}) => {
      const entry = changed.find(({index}) => index === marked);
      if (entry) setAway(!entry.isViewable);
    },
    [marked],
  );

  const choose = useCallback(
    ({level_id}: LevelNode) => {
      // A double tap would reset the stack twice and remount the home.
      if (!navigation.isFocused()) return;
      AnalyticsModule.appClick({$element_name: 'switch_stage', $element_type: String(isPreview)});
      switchLevel(level_id);
      if (isPreview) {
        GLOBAL.finishedV7AppGuide = true;
        resetToHomePage();
      } else backToHomePage();
    },
    [navigation, isPreview],
  );

  const scene = scenePicture();
  const sceneHeight = (width * scene.height) / scene.width;
  const foot = bottom + scaleSize(offersEvaluation(evaluation) ? 76 : 12);
  return (
    <PageRoot style={styles.ground} titleBar={null}>
      <List
        ref={list}
        testID="levels"
        data={levels}
        keyExtractor={({level_id}) => String(level_id)}
        getItemLayout={(_, index) => ({
          index,
          length: road.rowHeight,
          offset: sceneHeight + index * road.rowHeight,
        })}
        initialScrollIndex={Math.max(0, marked - 1)}
        initialNumToRender={5}
        windowSize={5}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        ListHeaderComponent={<Image source={scene.source} style={{width, height: sceneHeight}} />}
        contentContainerStyle={{paddingBottom: foot + scaleSize(20)}}
        onScroll={onScroll}
        onViewableItemsChanged={onViewableItemsChanged}
        renderItem={({item, index}) => (
          <LevelRow
            level={item}
            index={index}
            isLast={index === levels.length - 1}
            isCurrent={item.level_id === currentId}
            isRecommended={item.level_id === recommendedId}
            isPreview={isPreview}
            onChoose={choose}
          />
        )}
      />
      <LinearGradient colors={[`${GRASS}00`, GRASS]} style={[styles.foot, {height: foot + scaleSize(24)}]} />
      <EvaluationStrip evaluation={evaluation} style={[sheet.offer, {bottom: bottom + scaleSize(12)}]} />
      {isAway && (
        <Keyframes
          frames={growIn(0.6)}
          duration={160}
          easing="ease-out"
          style={[sheet.back, {bottom: foot + scaleSize(8)}]}
        >
          <TouchableScale
            accessibilityLabel={byLang('回到当前级别', 'Back to the current level')}
            activeScale={0.9}
            style={sheet.backButton}
            onPress={() => list.current?.scrollToIndex({index: marked, viewPosition: 0.45})}
          >
            <Glyph name="pin" size={scaleSize(28, 34)} color={colors.white} />
          </TouchableScale>
        </Keyframes>
      )}
      <Header
        offset={offset}
        title={isPreview ? byLang('从哪一级开始呢？', 'Where shall we start?') : byLang('课程级别', 'Levels')}
      />
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  ground: {backgroundColor: GRASS},
  header: {position: 'absolute', top: 0, left: 0, right: 0},
  foot: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none'},
});

function makeStyles() {
  const button = scaleSize(52, 60);
  return StyleSheet.create({
    offer: {position: 'absolute', alignSelf: 'center', width: scaleSize(345, 560)},
    back: {position: 'absolute', right: scaleSize(14, 40)},
    backButton: {
      width: button,
      height: button,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: button / 2,
      borderWidth: scaleSize(3),
      borderColor: colors.white,
      backgroundColor: colors.violet,
    },
  });
}
