import {isPlainObject, noop, uniqBy} from 'es-toolkit';
import {CocosLoadingStyle} from '#/data/DataType';
import {GameKey, ResourceId} from '#/data/Enumerations';
import type {ProblemRun} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {unpack} from '#/managers/enginePackages/unpack';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {currentLevelId} from '#/state/courses';

// Sessions with problems chosen by the server. Each plays in a pack that is put together from the server's answer.

type Answer = (ProblemRun & {module_name?: string}) | null | undefined;

/** The request runs while the game page opens; the check of the pack waits for it. */
function announcePack(packId: ResourceId, request: Promise<Answer>) {
  // A failure is handled when the pack is checked.
  request.catch(noop);
  const version = String(Date.now());
  ResourceManager.getInstance().registerResourceInfoCallback(packId, async (resource_id, isAwaited) => {
    const isCurrentStart = GameManager.getInstance().startStamp();
    const {resource_info, config, module_name} = (await request) ?? {};
    const dependencies = resource_info?.dependencies;
    // Without problems or without its game there is nothing to start.
    if (!isPlainObject(config) || !Array.isArray(dependencies) || dependencies.length === 0) return undefined;
    // By now the kid may have left or started another game, or the start may have been reported as failed.
    if (isAwaited() && isCurrentStart()) {
      GameManager.getInstance().setInitParams({lesson_config: module_name ? {...config, module_name} : config});
    }
    return {resource_id, version, dependencies: uniqBy(dependencies, dependency => dependency.version)};
  });
}

function start(resourceId: ResourceId, loadingType: CocosLoadingStyle, request: Promise<Answer>) {
  announcePack(resourceId, request);
  GameManager.getInstance().startGame({
    gameId: GameKey.problemTest,
    resource: {resourceId, isLandscape: false},
    loadingType,
  });
}

/** Starts the test of a later unit. A kid who passes continues from there. */
export function runCourseSkipUnitTest(level_id: number, from_course_node_id: number, to_course_node_id: number) {
  const request = ApolloManager.getInstance()
    .startCourseSkipUnitTest(level_id, from_course_node_id, to_course_node_id)
    .then(data => data?.startCourseSkipUnitTest);
  start(ResourceId.skipUnitTest, CocosLoadingStyle.Toast, request);
}

const BATCH_SIZE = 5;

const wrongProblems = async (batchSize: number, levelId: number) =>
  (await ApolloManager.getInstance().startWrongProblemTest(levelId, batchSize))?.wrongProblemsRandom;

export function runWrongProblemTest(batchSize = BATCH_SIZE, levelId = currentLevelId()) {
  start(ResourceId.wrongProblemTest, CocosLoadingStyle.WrongProblems, wrongProblems(batchSize, levelId));
}

/** For a running wrong-problem test that is to be followed by another. */
export async function preDownloadWrongProblemTest(count = BATCH_SIZE, levelId = currentLevelId()) {
  announcePack(ResourceId.wrongProblemTest, wrongProblems(count, levelId));
  const pack = await downloadPack(ResourceId.wrongProblemTest);
  await unpack(pack.resource_id, noop);
  return pack;
}

export function runAiRecommendTest(
  module_name: string = CocosLoadingStyle.AIStrengthen,
  loadingType: CocosLoadingStyle = CocosLoadingStyle.AIStrengthen,
) {
  const request = ApolloManager.getInstance()
    .startAiRecommendTest(module_name)
    .then(data => data?.recommendProblems);
  start(ResourceId.aiRecommend, loadingType, request);
}

/** One page of all problems of a module. */
export function runProblemTest(module_name: string, page_num: number, loadingType: CocosLoadingStyle) {
  const request = ApolloManager.getInstance()
    .startProblemTest(module_name, page_num)
    .then(data => data?.allProblems);
  start(ResourceId.aiRecommend, loadingType, request);
}
