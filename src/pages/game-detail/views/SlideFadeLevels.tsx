import React, {useRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import type {PagerViewRef} from 'react-native-pager-view';
import {useDerivedValue, useSharedValue} from 'react-native-reanimated';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {GameMode, GameType} from '#/data/DataType';
import type {GamePopupItem} from '#/data/types/game';
import {useShown} from '#/hooks/useShown';
import {AnimatedPagerView} from '#/pages/game-list/animated';
import {useAnimatedPagerScrollHandler} from '#/pages/game-list/hooks';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {GameAnimationDetailConfig} from '../utils';
import {inBothDesigns, makeSheets, unitOf, type Design} from './design';
import LandscapeLearningTarget from './LandscapeLearningTarget';
import LearningTarget from './LearningTarget';
import {LandscapeLevels, Levels} from './Levels';
import {PageTitles} from './PageTitles';
import {LandscapeScoreOrProgress, ScoreOrProgress} from './ScoreOrProgress';
import {LandscapeSlideFadeBar, SlideFadeBar} from './SlideFadeBar';

const {dress_hills: hills} = pictures;
const portraitViews = {Bar: SlideFadeBar, List: Levels, Score: ScoreOrProgress, Target: LearningTarget};
const hdViews = {
  Bar: LandscapeSlideFadeBar,
  List: LandscapeLevels,
  Score: LandscapeScoreOrProgress,
  Target: LandscapeLearningTarget,
};

type Props = {
  sources: GamePopupItem;
  difficultyIndex: number;
  changeDifficulty(index: number): void;
  onPlayLevels(gameId: string, level: number): void;
  onPlayEndlessOrProgress(gameId: string): void;
};

/** A panel of two pages: where the game is played, and what it teaches. */
function LevelPanel({isHd, sources, difficultyIndex, changeDifficulty, ...play}: Props & Design) {
  const styles = useSheet(isHd);
  const {Bar, List, Score, Target} = isHd ? hdViews : portraitViews;
  const {defaultDuration, defaultTranslateY} = GameAnimationDetailConfig;
  const {shown, phase} = useShown(sources, defaultDuration / 2);
  // After a change of game the bar has not selected a mode yet, and the old index may exceed this game's modes.
  const mode = shown.children[difficultyIndex] ?? shown.children[0]!;

  const pager = useRef<PagerViewRef>(null);
  const [page, offset] = [useSharedValue(0), useSharedValue(0)];
  const position = useDerivedValue(() => page.get() + offset.get());
  const onPageScroll = useAnimatedPagerScrollHandler({
    onPageScroll(event) {
      'worklet';
      page.set(event.position);
      offset.set(event.offset);
    },
  });

  const away: Keyframe = {opacity: 0, transform: [{translateY: unitOf(isHd)(defaultTranslateY)}]};
  const atRest: Keyframe = {opacity: 1, transform: [{translateY: 0}]};
  return (
    <Keyframes frames={[away, atRest]} duration={defaultDuration / 2} easing="linear" style={styles.place}>
      <PageTitles
        isHd={isHd}
        titles={[Strings.game_play, Strings.learningOutcomes]}
        position={position}
        onPress={index => pager.current?.setPage(index)}
      />
      <View style={styles.panel}>
        {isHd && <Image source={hills.source} tintColor="#eef4ff" style={styles.hills} />}
        <Keyframes
          frames={phase === 'exit' ? [atRest, away] : [away, atRest]}
          duration={defaultDuration / 2}
          delay={phase === 'exit' ? 0 : defaultDuration / 2}
          easing="linear"
          style={styles.content}
        >
          <AnimatedPagerView ref={pager} style={styles.pager} onPageScroll={onPageScroll}>
            <View key="play" collapsable={false} style={styles.page}>
              <Bar sources={sources} difficultyIndex={difficultyIndex} changeDifficulty={changeDifficulty} />
              {shown.type === GameType.LEVEL_MODE ? (
                <List
                  levelData={mode}
                  scoreType={shown.score_type}
                  numOfDifficulties={shown.children.filter(({game_mode}) => game_mode === GameMode.Common).length}
                  onPlay={play.onPlayLevels}
                />
              ) : (
                <Score levelData={mode} gameType={shown.type} onPlay={play.onPlayEndlessOrProgress} />
              )}
            </View>
            <View key="target" collapsable={false} style={styles.page}>
              <Target sources={shown} />
            </View>
          </AnimatedPagerView>
        </Keyframes>
      </View>
    </Keyframes>
  );
}

export const [SlideFadeLevels, LandscapeSlideFadeLevels] = inBothDesigns(LevelPanel);

const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    place: isHd ? {width: unit(375), height: unit(535), marginTop: unit(117)} : {flex: 1, marginTop: unit(33)},
    panel: {
      flex: 1,
      overflow: 'hidden',
      backgroundColor: colors.white,
      ...(isHd ? {borderRadius: unit(20)} : {borderTopLeftRadius: unit(8), borderTopRightRadius: unit(8)}),
    },
    hills: {position: 'absolute', bottom: 0, width: unit(375), height: unit(hills.height)},
    // Upright, the pages reach below the screen by what the level list keeps free at its end.
    content: {flex: 1, marginBottom: isHd ? 0 : unit(-50)},
    pager: {flex: 1},
    page: {flex: 1},
  }),
);
