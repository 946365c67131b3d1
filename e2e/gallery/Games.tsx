/*
 * Puts the whole app on screen together with a list of shortcuts into its games. starts gathers
 * entries of one shape, a label and a start function, from the store, from fixed exercises and
 * from the loaded tournaments, and most of them go through the app's own managers. The store and
 * GLOBAL are read when starts is called, so the list shows what is loaded at that moment.
 */
import React from 'react';
import {RootApp} from '../../common/RootApp';
import {GLOBAL} from '#/common/Global';
import {CocosLoadingStyle} from '#/data/DataType';
import {EssentialResource, GameKey, PackId} from '#/data/Enumerations';
import {ChallengeManager, readRankList} from '#/managers/ChallengeManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {GameManager} from '#/managers/GameManager';
import type {GameActions} from '#/data/types/game';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {StoreManager} from '#/managers/StoreManager';
import {FunService} from '#/service/FunService';
import {videos} from './overlays/videos';
import {StartList} from './StartList';

const LESSON = 1;

/** Problems that the server chooses. */
function testSessions() {
  const manager = CocosPackageManager.getInstance();
  const {AIStrengthen, AIReview, AIOral} = CocosLoadingStyle;
  return [
    {label: 'Wrong problems', start: () => manager.runWrongProblemTest()},
    ...[AIStrengthen, AIReview, AIOral].map(module => ({
      label: `Recommended: ${module}`,
      start: () => manager.runAiRecommendTest(module, module),
    })),
    ...(['mini_course_problems_a', 'mini_course_problems_b'] as const).map(module => ({
      label: `All problems: ${module}`,
      start: () => manager.runProblemTest(module, 1, AIStrengthen),
    })),
  ];
}

/** What the practice game plays, for the first year in school. */
function exercises() {
  // Called first with the actions, which gives the function that the entry runs later. The
  // resource is the common one unless a second argument names a pack, as the level evaluation
  // does.
  const start =
    (actionsBeforeRunGame: GameActions, resourceId: number = EssentialResource.Others) =>
    () =>
      PackageManager.getInstance().navigateToGamePage({
        gameKey: GameKey.practice,
        resource: {resourceId, isLandscape: false},
        extra: {actionsBeforeRunGame, actionsAfterRunGame: {}},
      });
  const pack = PackId.levelEvaluation;
  return [
    {label: 'Practice set', start: start({showExercise: [21010101]})},
    {label: 'Last set of a section', start: start({showExercise: [21010106]})},
    {label: 'Mental sums', start: start({showOralExercise: [1000301, 'kousuan']})},
    {label: 'Listening sums', start: start({showOralExercise: [2000301, 'tingsuan']})},
    {label: 'Chapter test', start: start({showChapterTestExercise: [21019]})},
    {label: 'Chapter review', start: start({showChapterReview: [21010]})},
    {label: 'Level evaluation', start: start({showLevelEvaluation: ['21_0_0', pack]}, pack)},
  ];
}

/** The running tournaments, as their page starts them. */
function tournaments() {
  const manager = ChallengeManager.getInstance();
  // Without a loaded list there are no entries. A tournament whose current_time equals its
  // end_time already counts as over.
  const running = (GLOBAL.challengeList ?? []).filter(({current_time, end_time}) => current_time < end_time);
  return running.map(({id, title, game_id, grade_level, resource_info}) => ({
    label: `Tournament: ${title['en-us']}`,
    async start() {
      // The ranking is fetched before the game starts, so a rejected request keeps the game from
      // starting.
      const {user_rank, user_count} = readRankList((await FunService.getInstance().getRankList(id)).data);
      GameManager.getInstance().startGame({
        gameId: game_id,
        gameSchema: '',
        challengeId: id,
        level: grade_level[String(StoreManager.getInstance().getGradeIndex())],
        resource: {resourceId: resource_info.resource_id, isLandscape: resource_info.is_landscape},
      });
      // The result is set up after startGame, with the rank from before this round; a user_count
      // of null or undefined becomes 0.
      manager.initChallengeResult({user_rank: {...user_rank!}, score_rank: -1, user_count: user_count ?? 0});
    },
  }));
}

/** The stages of the first lesson, the sessions, the tournaments, and the games of the catalogue. */
function starts() {
  const store = StoreManager.getInstance();
  // Before the course data is loaded, lesson is undefined and the stages below come out as an
  // empty list.
  const lesson = store.getMiniCourseData()?.miniCourseTree?.lessons[LESSON];
  // Gives one entry for each child of a section; a section without bundles adds none.
  const stages = (lesson?.sections ?? []).flatMap(section =>
    section.bundles
      ? section.children.map(({level_id}) => ({
          label: `${section.short_name} ${level_id}`,
          start: () => void MiniCourseManager.getInstance().startLesson(LESSON, section, level_id),
        }))
      : [],
  );
  // A popup game with three children gives three entries, which share the schema and the resource
  // and differ in game_id.
  const games = Object.values(store.getAllGames().popup ?? {}).flatMap(
    ({label, game_schema, children, resource_info}) =>
      children.map(({game_id}) => ({
        label: `${label} ${game_id}`,
        start: () =>
          GameManager.getInstance().startGame({
            gameId: game_id,
            gameSchema: game_schema,
            resource: {resourceId: resource_info.resource_id, isLandscape: resource_info.is_landscape},
          }),
      })),
  );
  // Each video's open gets a callback that does nothing, and its result is dropped.
  const overGames = Object.entries(videos).map(([label, open]) => ({label, start: () => void open(() => {})}));
  return [...stages, ...exercises(), ...testSessions(), ...tournaments(), ...games, ...overGames];
}

/** The whole app, with a list that starts a game from any screen. */
export const Games = () => (
  <>
    <RootApp />
    <StartList name="Games" starts={starts} />
  </>
);
