import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {PackId} from '#/data/Enumerations/resources';
import {TaskCond} from '#/data/EventNames';
import type {LoginData} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {connectBackend, pass, postToBackend, resetUser, setUser, signInGuest} from '#/testing';
import {checkDir, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {GreetPopupListManager} from '.';

const manager = GreetPopupListManager.getInstance();
const pack = getWritablePath('ResourcePack/resource_3170');
const DAY = 86_400_000;

const offer = (user_code: string, ...ids: number[]) =>
  admin('kid', {user_code, set: {offers: {greetings: ids.map(id => ({id}))}}});
const onServer = () => ApolloManager.getInstance().greetPopup();
async function init() {
  await manager.initPopupList();
  await finishIo();
}
/** Changes the user in the order of a login: the key, then the token, then the managers' requests. */
async function changeUser(id: number) {
  const other = (await postToBackend<LoginData>('/register_guest')).data!;
  await offer(other.user_code, id);
  DataDB.login(false, other.subid, other.user_code);
  ApolloManager.getInstance().resetClient(other.user_token);
  await setUser(other);
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  await finishIo();
}

let guest: string;
beforeEach(async () => {
  jest.useRealTimers();
  await connectBackend();
  DataDB.removeAllItems();
  resetUser();
  guest = (await signInGuest()).user_code;
  ApolloManager.getInstance().resetClient();
  await unlinkIfExists(pack);
  await offer(guest, 1001);
});

test('only the first unviewed greeting can be due, and none once one is viewed today', async () => {
  await init();
  const due = (offered: number[], viewed: number[] = []) => {
    LocalStorageHelper.greetPopupList = offered.map(id => ({id}));
    LocalStorageHelper.viewedGreets = viewed.map(id => ({id}));
    return manager.dueGreeting();
  };
  expect([due([]), due([7, 1002]), due([7, 1002], [7]), due([1003, 1002])]).toEqual([null, null, 1002, 1003]);
  LocalStorageHelper.viewedTodayGreet = true;
  expect([manager.dueGreeting(), manager.getTodayGreetId()]).toEqual([null, 1003]);
});

test('a view reaches the server also after a failed report, and counts in the next installation', async () => {
  await init();
  await admin('next', {match: 'viewGreetPopup', http: 500});
  manager.recordView(manager.dueGreeting()!);
  await finishIo();
  expect([manager.dueGreeting(), (await onServer())?.read_today]).toEqual([null, false]);

  await init();
  expect([LocalStorageHelper.viewedGreets, await onServer()]).toMatchObject([[], {popups: [], read_today: true}]);
  LocalStorageHelper.viewedTodayGreet = false;
  await init();
  expect(LocalStorageHelper.viewedTodayGreet).toBe(true);
});

test("a view that is reported a day late does not take the new day's greeting away", async () => {
  await offer(guest, 1001, 1002);
  await init();
  const yesterdays = manager.dueGreeting()!;
  LocalStorageHelper.viewedGreets = [{id: yesterdays}];
  await admin('clock', {add_ms: DAY});
  await init();
  await init();
  expect([LocalStorageHelper.viewedGreets, manager.dueGreeting()]).toEqual([[], yesterdays === 1001 ? 1002 : 1001]);
});

test('a confirmed report removes only the views that it sent', async () => {
  const reply = holdReply('viewGreetPopup');
  manager.recordView(1001);
  await reply.asked;
  await admin('next', {match: 'viewGreetPopup', http: 500});
  manager.recordView(1002);
  reply.release();
  await finishIo();
  expect(LocalStorageHelper.viewedGreets).toEqual([{id: 1002}]);
});

test('a full phone greets once, though it cannot store the view', async () => {
  await init();
  const {freeBytes} = device.settings;
  device.set({freeBytes: 0});
  const full = new GreetPopupListManager();
  full.recordView(1001);
  await finishIo();
  device.set({freeBytes});
  expect(full.dueGreeting()).toBeNull();
});

test('the start waits 3 s for the list, and a later reply still counts', async () => {
  jest.useFakeTimers();
  const reply = holdReply('greetPopup');
  const onEnd = jest.fn();
  void manager.initPopupList().then(onEnd);
  await reply.asked;
  await pass(2999);
  expect(onEnd).not.toHaveBeenCalled();
  await pass(1);
  expect([onEnd.mock.calls.length, manager.dueGreeting()]).toEqual([1, null]);
  reply.release();
  await finishIo();
  expect(manager.dueGreeting()).toBe(1001);
});

test("another user gets their own greeting, and is not affected by the former one's late replies", async () => {
  const report = holdReply('viewGreetPopup');
  manager.recordView(1001);
  await report.asked;
  const list = holdReply('greetPopup');
  void manager.syncServerPopupList();
  await list.asked;

  await changeUser(1001);
  report.release();
  list.release();
  await finishIo();
  expect(manager.dueGreeting()).toBe(1001);
});

test('a downloaded pack replaces the table at once, and is read only once', async () => {
  await offer(guest, 1013);
  await init();
  await init();
  expect(manager.dueGreeting()).toBeNull();
  const read = jest.spyOn(blob.fs, 'readFile');
  await admin('publish', {thing: PackId.greetings, variant: 'next'});
  await ResourceManager.getInstance().downloadResource(PackId.greetings, false);
  await finishIo();
  expect(manager.dueGreeting()).toBe(1013);
  expect(read.mock.calls.filter(([path]) => path.endsWith('animations.json'))).toHaveLength(1);
  for (const file of ['red/red.png', 'voice/jump.mp3', 'btn_jump.png']) {
    expect(await blob.fs.exists(`${pack}/${file}`)).toBe(true);
  }
});

test('malformed greetings are left out, and an unreadable table leaves the last one in place', async () => {
  await init();
  const good = LocalStorageHelper.greetAnimationJson.animations[1001]!;
  const broken = [null, {...good, intro: []}, {...good, actions: [null]}, {...good, intro: [{name: 'a', audio: 5}]}];
  await checkDir(pack);
  const install = (text: string) => blob.fs.writeFile(`${pack}/animations.json`, text, 'utf8');
  await install(JSON.stringify({animations: {...broken, 1001: good, NaN: good}}));
  await init();
  await install('null');
  await expect(manager.initPopupList()).rejects.toThrow('no animations');
  expect(LocalStorageHelper.greetAnimationJson).toEqual({animations: {1001: good}});
});
