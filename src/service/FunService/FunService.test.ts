import blob from 'react-native-blob-util';
import {settings} from '../../../common/settings';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {MergeActionType} from '#/data/actionTypes';
import {store} from '#/state/DataStore';
import {FunService} from '.';

const service = FunService.getInstance();
const updateUser = (payload: object) => store.dispatch({type: MergeActionType.user, payload});

const logLines = async () => (await readLog()).lines;

beforeAll(async () => {
  const address = await startBackend();
  Config.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
  settings.log = `${address}/log`;
  Config.ALI_LOG_URL = `${address}/log/logstores/log_web/track?APIVersion=0.6.0`;
});
beforeEach(async () => {
  for (const level of ['log', 'debug'] as const) jest.spyOn(console, level).mockReturnValue();
  await admin('reset');
  updateUser({user_token: '', ...(await service.registerGuest()).data});
});
afterEach(() => {
  device.set({platform: 'android'});
  jest.restoreAllMocks();
});

test.each(['android', 'ios'] as const)('%s: a file is stored, or its upload fails', async platform => {
  device.set({platform});
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(Date.prototype, 'getMilliseconds').mockReturnValue(7);
  const path = '/data/files/log/a.xlog.xlog';
  await blob.fs.writeFile(path, 'what happened');

  const stored = await service.uploadLogFile(`file://${path}`);
  expect(stored).toMatch(/^http.*\/oss\/\w+\/a-\d\d-\d\d-\d\d-7\.xlog\.xlog$/);
  const reply = await fetch(stored!);
  expect(await reply.text()).toBe('what happened');
  expect(reply.headers.get('content-type')).toMatch('text/plain');
  expect(await service.uploadScreenShot(path)).toMatch(/\/a\.xlog\.xlog$/);
  expect(await service.uploadXLogFile(path)).toBe('');
  expect(warn).not.toHaveBeenCalled();

  await admin('next', {match: '/oss', http: 403});
  await expect(service.uploadScreenShot(path)).rejects.toBeTruthy();
  expect(warn).toHaveBeenLastCalledWith('upload image error: ', expect.anything());
  updateUser({user_token: ''});
  expect(await service.uploadLogFile(path)).toBeUndefined();
});

test('records of the previous user are dropped', async () => {
  expect(await service.getUserData()).toMatchObject({data: {}});
  for (const change of [{subid: 2}, {user_code: 'other'}]) {
    const records = service.getUserData(['count']);
    updateUser(change);
    await expect(records).rejects.toThrow('user_code_changed');
  }
});

test('calls that must be repeated reject, others resolve with an empty reply', async () => {
  const calls: [call: () => Promise<unknown>, refused: string, unanswered: string][] = [
    [() => service.registerGuest(), 'fulfilled', 'rejected'],
    [() => service.setUserData('count', {}), 'rejected', 'rejected'],
    [() => service.getUserInfo(), 'fulfilled', 'fulfilled'],
  ];
  for (const [call, ...outcomes] of calls) {
    for (const trouble of [{code: 1000}, {http: 500}]) {
      await admin('next', {match: '/api/', ...trouble});
      const [{status}] = await Promise.allSettled([call()]);
      expect(status).toBe(outcomes.shift());
    }
  }
});

test('lines for the remote log and copies of events reach the server', async () => {
  await service.sendLog('debug', {time: '5%', user_token: 'secret', more: {a: ['&']}});
  await service.eventTrack([{event: 'share'}]);
  await service.sendLog('debug', {broken: '\ud800'});
  expect(await logLines()).toEqual([
    expect.objectContaining({event: 'share'}),
    expect.objectContaining({app: 'Zubrix', event: 'debug', time: '5%', user_token: '***', more: '{"a":["&"]}'}),
  ]);
});
