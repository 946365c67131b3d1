import {askPhone} from '../../../common/askPhone';
import {CocosViewModule} from '../../../modules/CocosViewModule';
import {GameKey, isExtendCourseGameKey, isSectionGameKey, ProgressType} from '#/data/Enumerations';
import type {GameLoadCallbacks} from '#/data/types/game';
import {PackageManager} from '#/managers/PackageManager';
import {courseGames} from '#/managers/PackageManager/courseGames';
import {showCocos} from '#/managers/runningGame/view';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {startStamp} from '#/state/runningGame';
import {Log} from '#/utils/LogUtils';
import {findCourseRequirePackages, sectionIdOf} from './sections';
import {allPackages, unpack} from './unpack';

const MULTI_TOUCH_GAMES = ['reflection_of_galaxy', 'angle_dance'];

type Report = (type: ProgressType) => (fraction: number) => void;

async function makeReady(gameKey: string, resourceId: number, report: Report) {
  // Courses are on the device before their lessons are shown.
  if (isExtendCourseGameKey(gameKey)) return unpack(resourceId, report(ProgressType.UnzipCourseOthers));
  const {dependencies} = await downloadPack(resourceId, report(ProgressType.Download));
  if (!isSectionGameKey(gameKey)) return unpack(resourceId, report(ProgressType.Unzip));
  // The section's own packages are unpacked when the engine requests them.
  return unpack(resourceId, report(ProgressType.UnzipCourseTopic), [dependencies[0]?.game_key ?? '']);
}

/** Calls no callbacks once the start is outdated. */
async function prepareAndShow(gameKey: string, resourceId: number, {onProgress, onError}: GameLoadCallbacks) {
  const isCurrentStart = startStamp();
  const report: Report = type => fraction => {
    if (isCurrentStart()) onProgress?.(fraction, type);
  };
  try {
    await makeReady(gameKey, resourceId, report);
    if (!isCurrentStart()) return;
    const isSection = isSectionGameKey(gameKey);
    const name = isSection ? GameKey.lessonSection : (courseGames().gameKeys[gameKey] ?? gameKey);
    const packages = isSection
      ? await findCourseRequirePackages(resourceId, sectionIdOf(gameKey))
      : allPackages(resourceId);
    if (!isCurrentStart()) return;
    Log.i('CocosPackageManager runGame gameKey : ', gameKey, ',realGameKey : ', name);
    await showCocos(name, packages);
  } catch (error) {
    if (isCurrentStart()) onError?.(error);
  }
}

/** Resolves once the work has started. Progress and failure go to the callbacks. */
export async function runGame(gameKey: string, resourceId: number, callbacks: GameLoadCallbacks) {
  Log.i('CocosPackageManager runGame gameKey : ', gameKey, ',resourceId : ', resourceId);
  void askPhone(() => CocosViewModule?.setMultipleTouchEnabled?.(MULTI_TOUCH_GAMES.includes(gameKey)));
  PackageManager.getInstance().changeGameKey(gameKey);
  void prepareAndShow(gameKey, resourceId, callbacks);
}
