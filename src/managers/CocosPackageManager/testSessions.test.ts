import {CocosLoadingStyle} from '#/data/DataType';
import {GameKey, ResourceId} from '#/data/Enumerations';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {ZorService} from '#/service/ZorService';
import {resetUser, setProgress} from '#/testing';
import {CocosPackageManager} from '.';

const server = ApolloManager.getInstance();
const games = GameManager.getInstance();
const manager = CocosPackageManager.getInstance();
const packs = ResourceManager.getInstance();

const file = (version: number, md5: string) => ({type: 'cocos' as const, file_type: 'zip', package: '', md5, version});
const dependencies = [file(3, 'a'), file(5, 'b'), file(3, 'c'), file(7, 'd')];
const run = {resource_info: {dependencies}, config: {n: 5}};
const module_name = 'review';

const asked = {
  skip: jest
    .spyOn(server, 'startCourseSkipUnitTest')
    .mockResolvedValue({startCourseSkipUnitTest: {...run, is_skip: null}}),
  wrong: jest.spyOn(server, 'startWrongProblemTest').mockResolvedValue({wrongProblemsRandom: run}),
  recommended: jest.spyOn(server, 'startAiRecommendTest').mockResolvedValue({recommendProblems: {...run, module_name}}),
  all: jest
    .spyOn(server, 'startProblemTest')
    .mockResolvedValue({allProblems: {...run, module_name, total_page_num: 9}}),
};
const openPage = jest.spyOn(PackageManager.getInstance(), 'navigateToGamePage');
const {Toast, WrongProblems, AIOral, AIReview} = CocosLoadingStyle;

beforeEach(async () => {
  jest.clearAllMocks();
  resetUser();
  await setProgress({}, 7003);
});

test.each([
  ['skip', () => manager.runCourseSkipUnitTest(7001, 2101, 2102), [7001, 2101, 2102], ResourceId.skipUnitTest, Toast],
  ['wrong', () => manager.runWrongProblemTest(), [7003, 5], ResourceId.wrongProblemTest, WrongProblems],
  ['recommended', () => manager.runAiRecommendTest('oral', AIOral), ['oral'], ResourceId.aiRecommend, AIOral],
  ['all', () => manager.runProblemTest('review', 2, AIReview), ['review', 2], ResourceId.aiRecommend, AIReview],
] as const)('%s problems run in a pack made of the server’s answer', async (kind, start, request, id, loadingType) => {
  start();
  expect(asked[kind].mock.calls).toEqual([request]);
  const page = {gameKey: GameKey.problemTest, loadingType, resource: {resourceId: id, isLandscape: false}};
  expect(openPage.mock.calls).toEqual([[expect.objectContaining(page)]]);

  expect(await packs.checkResourceUpdate(id)).toBe(true);
  const pack = packs.remoteResourceInfo[id]!;
  expect(pack.dependencies.map(({md5}) => md5)).toEqual(['a', 'b', 'd']);
  const config = id === ResourceId.aiRecommend ? {n: 5, module_name} : {n: 5};
  expect(games.getInitParams()?.lesson_config).toEqual(config);
});

test.each([
  ['a refusal', () => Promise.reject(new Error('1102'))],
  ['no answer', async () => undefined],
  ['no session', async () => ({wrongProblemsRandom: null})],
  ['no problems', async () => ({wrongProblemsRandom: {...run, config: null}})],
  ['no packages', async () => ({wrongProblemsRandom: {...run, resource_info: {dependencies: []}}})],
])('%s leaves no pack to start', async (_, answer) => {
  asked.wrong.mockImplementationOnce(answer as never);
  manager.runWrongProblemTest();
  expect(await packs.checkResourceUpdate(ResourceId.wrongProblemTest)).toBe(false);
});

test.each([
  ['the game started since', {its: 'own'}, async () => games.startGame({gameId: 'nim.1', config: {its: 'own'}})],
  ['a start that was given up', undefined, () => jest.advanceTimersByTimeAsync(3000)],
])('an answer that comes too late does not reach %s', async (_, config, meanwhile) => {
  jest.useFakeTimers();
  let answer!: (reply: {wrongProblemsRandom: typeof run}) => void;
  asked.wrong.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
  manager.runWrongProblemTest();
  const check = packs.checkResourceUpdate(ResourceId.wrongProblemTest);
  await meanwhile();
  answer({wrongProblemsRandom: run});
  await check;
  await jest.advanceTimersByTimeAsync(0);
  jest.useRealTimers();
  expect(games.getInitParams()?.lesson_config).toEqual(config);
});

test('when the next test cannot be prepared, the game gets an error and the kid a warning', async () => {
  const warn = jest.spyOn(games, 'handleGameDownloadError').mockReturnValue();
  asked.wrong.mockRejectedValueOnce(new Error('1102'));
  expect(await ZorService.loadingStart({count: 0, level_id: null})).toEqual({err: 'some game download fail'});
  expect([asked.wrong.mock.calls, warn.mock.calls.length]).toEqual([[[7003, 5]], 1]);
});
