import {CocosLoadingStyle} from '#/data/DataType';
import {EssentialResource, GameKey} from '#/data/Enumerations';
import type {RouteParams} from '#/data/routes';
import {PackageManager} from '#/managers/PackageManager';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {StoreManager} from '#/managers/StoreManager';

/** Opens the practice game with a chapter's test, or with a course's test from the lesson's configuration. */
export function startTest(
  test: Pick<RouteParams['ChapterTest'], 'type' | 'chapterTestId'> | RouteParams['ChapterTestOld'],
) {
  if (test.type === 'chapter') return openPracticeGame({showChapterTestExercise: [test.chapterTestId]});
  const {config, courseId, lessonId} = test;
  const gameKey = GameKey.practice;
  const gameData = StoreManager.getInstance().getGameData();
  PackageManager.getInstance().navigateToGamePage({
    gameKey,
    init: {gameData, gameKey, config, courseId, lessonId},
    loadingType: CocosLoadingStyle.Toast,
    resource: {resourceId: EssentialResource.Others, isLandscape: false},
  });
}
