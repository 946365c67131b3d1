import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {H5Module} from '#/service/H5Module';
import {connectBackend, settle, signInGuest} from '#/testing';
import {RunServerTasks} from './RunServerTasks';
import {SyncTasksManager} from './SyncTasksManager';

const family = ParentTerminalManager.getInstance();
const syncKids = jest.spyOn(family, 'asyncUserData');
const syncLimits = jest.spyOn(family, 'asyncTimeLimitData');
const manager = SyncTasksManager.getInstance();
const report = jest.spyOn(manager, 'setTaskSynced');
/** Orders a task for the guest. Without `user_code`, the backend would choose the user of its last request. */
let order: (task: {function_name: string; forged?: boolean}) => Promise<void>;

beforeEach(async () => {
  await connectBackend();
  const {user_code} = await signInGuest();
  order = task => admin('task', {user_code, ...task});
  jest.clearAllMocks();
});

test('a task runs when its list is signed and the app knows its name; done and failed ones are reported', async () => {
  syncKids.mockResolvedValueOnce(false);
  await order({function_name: 'syncTimeLimitData', forged: true});
  await manager.syncTasks();
  expect([syncLimits.mock.calls, report.mock.calls]).toEqual([[], []]);

  for (const function_name of ['syncTimeLimitData', 'constructor', 'syncUserData']) await order({function_name});
  await manager.syncTasks();
  expect([syncLimits.mock.calls.length, syncKids.mock.calls.length]).toEqual([1, 1]);
  expect(report.mock.calls).toEqual([[[expect.any(Number)], [expect.any(Number)]]]);

  // Only the task with the unknown name is left.
  await manager.syncTasks();
  expect([syncLimits.mock.calls.length, report.mock.calls[1]]).toEqual([1, [[], []]]);
});

test('a task never runs twice at the same time, and runs again after an error', async () => {
  await order({function_name: 'syncTimeLimitData'});
  const reply = holdReply('userConfig');
  const first = manager.syncTasks();
  await reply.asked;
  await manager.syncTasks();
  expect(syncLimits).toHaveBeenCalledTimes(1);
  reply.release();
  await first;

  syncLimits.mockRejectedValueOnce(new Error('lost'));
  await order({function_name: 'syncTimeLimitData'});
  await expect(manager.syncTasks()).rejects.toBeTruthy();
  await manager.syncTasks();
  expect([syncLimits.mock.calls.length, report.mock.calls.length]).toEqual([3, 2]);
});

test('calls through the bridge and those of a web page get their own answers', async () => {
  const heard: string[] = [];
  const page = {isWebHandleBack: false, injectJavaScript: (script: string) => void heard.push(script)};
  const bridge = H5Module.getInstance().withRef(page);
  const tasks = RunServerTasks.getInstance();
  const [token, platform, unknown] = [tasks.getUserToken(), tasks.getPlatform(), tasks.proxy('none').run!()];
  expect(bridge.webviewRef).toBe(page);
  await expect(unknown).rejects.toEqual({__error___: 'function is not defined'});
  expect([await platform, Object.keys((await token) as object)]).toEqual([{platform: 'android'}, ['user_token']]);
  expect(await tasks.shareMyPage()).toBeNull();
  await settle();
  expect(heard).toEqual([]);
});

test('a function among the arguments is called back any number of times', () => {
  const post = jest.spyOn(H5Module.getInstance(), 'onMessage').mockImplementation();
  const tasks = new RunServerTasks();
  const listener = jest.fn();
  void tasks.proxy('manager', {extra: 1})['a.b']!(2, null, {on: [listener]});
  const [{nativeEvent}] = post.mock.lastCall!;
  expect(JSON.parse(nativeEvent.data)).toEqual({
    function: 'a.b',
    args: [2, null, {on: [{__callbackId__: 1}]}],
    extra: 1,
    __type__: 'manager',
    __callbackId__: 2,
    __callbackIds__: [],
  });
  for (const data of [['x'], ['y', 1]]) tasks.onMessage({__callbackId__: 1, data});
  expect(listener.mock.calls).toEqual([[['x']], [['y', 1]]]);
  post.mockRestore();
});
