import {once} from 'es-toolkit';
import {isExtendCourseGameKey, isSectionGameKey, PackageStateForCocos} from '#/data/Enumerations';
import type {GamePackageInfo} from '#/data/types/game';
import {runGame} from '#/managers/enginePackages/runGame';
import {findCourseRequirePackages, sectionIdOf, unzipMiniCoursePackage} from '#/managers/enginePackages/sections';
import {allPackages, unzipCocosPackage} from '#/managers/enginePackages/unpack';
import {PackageManager} from '#/managers/PackageManager';
import {courseGames} from '#/managers/PackageManager/courseGames';
import {addVirtualGameKeyForCourseTest} from './courseTest';
import {removeAllCocosPackage, removeCocosPackage} from './removal';
import {
  preDownloadWrongProblemTest,
  runAiRecommendTest,
  runCourseSkipUnitTest,
  runProblemTest,
  runWrongProblemTest,
} from './testSessions';

/** Gives the engine and screens access to the packages of games, and starts sessions with problems chosen by the server. */
export class CocosPackageManager {
  static readonly getInstance = once(() => new CocosPackageManager());

  readonly miniCourseBundleInfo = courseGames().bundles;
  readonly virtualGameKeyMap = courseGames().gameKeys;

  // ───── Games of the course trees ─────

  loadMiniCourseVirtualGameKey = () => void courseGames();
  addVirtualGameKeyForCourseTest = addVirtualGameKeyForCourseTest;
  getVirtualGameKeyMap = () => this.virtualGameKeyMap;
  getMiniCourseGameKeys = () => Object.keys(this.miniCourseBundleInfo);
  /** The next request unpacks the section's packages again. */
  resetMiniCourseBundles = (sectionKey: string) => {
    delete this.miniCourseBundleInfo[sectionKey]?.unpacked;
  };

  // ───── Packages ─────

  unzipCocosPackage = unzipCocosPackage;
  unzipMiniCoursePackage = unzipMiniCoursePackage;
  findCourseRequirePackages = findCourseRequirePackages;
  runGame = runGame;

  /** For the engine: what it has to load of the running game's pack. */
  async getGameInfos({gameKeyArr}: {gameKeyArr: readonly string[]}) {
    const resourceId = PackageManager.getInstance().getResourceId();
    const infos: GamePackageInfo[] = [];
    for (const gameKey of gameKeyArr) {
      const isLesson = isSectionGameKey(gameKey) || isExtendCourseGameKey(gameKey);
      const requirePackages = isLesson
        ? await this.findCourseRequirePackages(resourceId, sectionIdOf(gameKey))
        : allPackages(resourceId, gameKey);
      infos.push({state: PackageStateForCocos.FinishUpdate, gameKey, requirePackages, config: {}});
    }
    return infos;
  }

  removeCocosPackage = removeCocosPackage;
  removeAllCocosPackage = removeAllCocosPackage;

  // ───── Problems chosen by the server ─────

  runCourseSkipUnitTest = runCourseSkipUnitTest;
  runWrongProblemTest = runWrongProblemTest;
  preDownloadWrongProblemTest = preDownloadWrongProblemTest;
  runAiRecommendTest = runAiRecommendTest;
  runProblemTest = runProblemTest;
}
