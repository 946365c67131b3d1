import {screen, waitFor} from '@testing-library/dom';
import {DeviceEventEmitter} from 'react-native';
import {ExitGameType} from '../../src/data/Enumerations';
import {DeviceEvent, type DeviceEventPayload} from '../../src/data/EventNames';
import * as files from '../libraries/files';
import {Engine} from './Engine';

const {CocosEvent, CocosGameEvent} = DeviceEvent;
type Call = {name: string; [parameter: string]: unknown};

/** Answers as the app does: the operation's result on the first id, what it says beside that on the others. */
function playApp(start: object, results: Record<string, unknown> = {}) {
  const engine = new Engine();
  const calls: Call[] = [];
  const answer = (id: number | undefined, value: unknown) => {
    if (id !== undefined) engine.answer(id, JSON.stringify(value ?? null));
  };
  DeviceEventEmitter.addListener(CocosEvent, ({fName, fParam, callbackIds}: DeviceEventPayload['CocosEvent']) => {
    const [resultId, ...ids] = JSON.parse(callbackIds!) as number[];
    calls.push({name: fName, ...JSON.parse(decodeURIComponent(fParam!))});
    if (fName === 'getGameInitData') answer(ids[0], start);
    if (fName === 'ZorService.unzipGame') answer(ids[1], undefined);
    answer(resultId, results[fName]);
  });
  DeviceEventEmitter.addListener(CocosGameEvent, (report: DeviceEventPayload['CocosGameEvent']) => {
    calls.push({...('data' in report && report.data), name: report.kind});
    if (report.kind === 'readPrivateData') answer(report.callbackId, results.userData);
  });
  const run = (gameName: string, gameKey: string) => {
    const removeView = engine.showIn(document.body);
    const requirePackages = [{gameKey, gameKeyWithVersion: `${gameKey}/7`}];
    engine.call('cocosRunSubGame', JSON.stringify({gameName, requirePackages}));
    return removeView;
  };
  /** The names of the calls since the last look. */
  const newCalls = () => calls.splice(0);
  return {engine, run, newCalls};
}

const put = (gameKey: string, settings: object) =>
  files.write([
    [`/data/files/UpdateAssets/subpackages/${gameKey}/7/game.json`, new TextEncoder().encode(JSON.stringify(settings))],
  ]);
const press = async (name: string) => (await screen.findByRole('button', {name})).click();
const names = (calls: Call[]) => calls.map(({name, eventName}) => eventName ?? name);

beforeEach(() => {
  document.body.innerHTML = '<aside id="panel"><p /></aside>';
});
afterEach(() => {
  DeviceEventEmitter.removeAllListeners(CocosEvent);
  DeviceEventEmitter.removeAllListeners(CocosGameEvent);
});

const lesson_config = {
  sections: [
    {id: 1, levels: {1001: {skills: [211], n: 5}, 1002: {skills: [211], n: 5}}},
    {id: 2, levels: {2001: {skills: [211], n: 5}}},
  ],
};
const info = [{requirePackages: [{gameKey: 'topic', gameKeyWithVersion: 'topic/7'}]}];

test('a lesson: stage by stage, with stars, coins and logs, and on to the next section', async () => {
  await put('topic', {background: '#ffd98a'});
  const start = {lesson_id: 1283, id: 1, level_id: 1002, lesson_config};
  const {run, newCalls, engine} = playApp(start, {
    'ZorService.getGameInfos': info,
    'ZorService.getAppTime': 1_750_000_000_900,
    userData: {1: {star: 0, levels: [{id: 1001, star: 2}]}},
    showLoading: {duration: 0, startTime: 0},
  });
  run('topic', 'topic');
  await screen.findByRole('main');
  expect(names(newCalls())).toEqual([
    'getGameInitData',
    'ZorService.getGameInfos',
    'ZorService.unzipGame',
    'readPrivateData',
    'enter_level',
    'loaded',
  ]);

  await press('3 ★');
  await waitFor(() => expect(document.querySelector('.coins')?.textContent).toContain('+100'));
  const calls = newCalls();
  expect(names(calls)).toEqual([
    'finish_level',
    'privateData',
    'ZorService.getAppTime',
    'getReward',
    'ZorService.mutateGraphQL',
    'finish_section',
  ]);
  expect(calls).toMatchObject([
    {
      eventData: {
        lesson_id: 1283,
        section_id: 1,
        level_id: 1002,
        star: 3,
        detail: expect.stringContaining('"problem_id":211'),
      },
    },
    {
      gameKey: 'section_1283_1',
      value: {
        1: {
          star: 3,
          levels: [
            {id: 1001, star: 2},
            {id: 1002, star: 3},
          ],
        },
      },
    },
    {},
    {rewards: [{id: 1, count: 100}], data: {strategies_id: 1, chapter: '1283', level: 1, star: 3}},
    {variables: {lesson_id: 1283, section_logs: [{section_id: 1, stars: 3, client_timestamp: 1_750_000_000}]}},
    {eventData: {section_id: 1, lesson_id: 1283}},
  ]);

  Object.assign(start, {id: 2, level_id: 2001});
  await press('下一关');
  await waitFor(() => expect(document.querySelector('.points-sign')).toBeTruthy());
  expect(newCalls()[0]).toEqual({name: 'showLoading', game_key: 'section_1283_2', level_id: 2001});

  engine.call('exitGameFromApp', '{}');
  await Promise.resolve();
  expect(newCalls().at(-1)).toEqual({name: 'exitGame', type: ExitGameType.normal});
  expect(screen.queryByRole('main')).toBeNull();
  expect(screen.queryByText('3 ★')).toBeNull();
});

test('a game of the catalogue: from its levels to a new record', async () => {
  await put('nim', {chapters: {2: {kind: 'pile', heaps: 2, levels: 4}}});
  const user_data = {1: {max_score: 35, levels: [{star: 3}]}, 2: {max_score: 10, levels: [{star: 1, score: 10}]}};
  const {run, newCalls, engine} = playApp(
    {chapter: '2', level: 0, user_data},
    {'ZorService.getAppReward': {addCoins: 5}},
  );
  const removeView = run('nim', 'nim');
  await press('2');
  newCalls();

  // Only the app's stop or the game's own exit ends it.
  removeView();
  engine.showIn(document.body);
  await press('2 ★');
  expect(newCalls()).toMatchObject([
    {name: 'finishStage', module_name: 'nim', game_stage: 2, stars: 2},
    {eventName: 'finish_stage', eventData: {is_success: true}},
    {
      name: 'userData',
      1: user_data[1],
      2: {
        max_score: 20,
        levels: [
          {star: 1, score: 10},
          {star: 2, score: 20},
        ],
      },
    },
    {name: 'ZorService.getAppReward', reward_item: {game_stage: 2, chapter: '2'}},
  ]);

  await press('离开');
  await press('离开');
  expect(names(newCalls())).toEqual(['exitGame']);
});

test.each([
  {what: 'is not there', key: 'lost', call: {name: 'ZorService.onLoadBundleFail', bundleName: 'lost'}},
  {what: 'has nothing to play', key: 'topic', call: {name: 'exitGame', type: 2}},
])('a package that $what ends the game', async ({key, call}) => {
  await put('topic', {});
  const {run, newCalls} = playApp({});
  run('nim', key);
  await waitFor(() => expect(newCalls().at(-1)).toMatchObject(call));
});
