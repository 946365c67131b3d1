import {CocosLoadingStyle} from '#/data/DataType';
import {EssentialResource, GameKey} from '#/data/Enumerations';
import type {RouteParams} from '#/data/routes';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {StoreManager} from '#/managers/StoreManager';

/** Opens the practice game with a course's final test, which it reads from the lesson's configuration. */
export function startExam({config, courseId, lessonId}: RouteParams['ChapterTestOld']) {
  const gameKey = GameKey.practice;
  const gameData = StoreManager.getInstance().getGameData();
  GameManager.getInstance().handleGameInit({gameData, gameKey, config, courseId, lessonId});
  PackageManager.getInstance().navigateToGamePage({
    gameKey,
    loadingType: CocosLoadingStyle.Toast,
    resource: {resourceId: EssentialResource.Others, isLandscape: false},
  });
}
