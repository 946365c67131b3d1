import React from 'react';
import {RootApp} from '../../common/RootApp';
import {CocosLoadingStyle} from '#/data/DataType';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {StoreManager} from '#/managers/StoreManager';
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

/** The stages of the first lesson, the sessions, and the games of the catalogue. */
function starts() {
  const store = StoreManager.getInstance();
  const lesson = store.getMiniCourseData()?.miniCourseTree?.lessons[LESSON];
  const stages = (lesson?.sections ?? []).flatMap(section =>
    section.bundles
      ? section.children.map(({level_id}) => ({
          label: `${section.short_name} ${level_id}`,
          start: () => void MiniCourseManager.getInstance().startLesson(LESSON, section, level_id),
        }))
      : [],
  );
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
  const overGames = Object.entries(videos).map(([label, open]) => ({label, start: () => void open(() => {})}));
  return [...stages, ...testSessions(), ...games, ...overGames];
}

/** The whole app, with a list that starts a game from any screen. */
export const Games = () => (
  <>
    <RootApp />
    <StartList name="Games" starts={starts} />
  </>
);
