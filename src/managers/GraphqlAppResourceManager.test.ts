import blob from 'react-native-blob-util';
import {DataDB} from '#/service/DataDB';
import {connectBackend} from '#/testing';
import {AppSwitchManager} from './AppSwitchManager';
import {GraphqlAppResourceManager} from './GraphqlAppResourceManager';

/**
 * This switch is "on" on the server. The tests read it as "off" from the seed file, even if `npm run download` has set
 * it to "on" there.
 */
const CARDS = 'intelligent_explanation_get_cards_entrance';
const switches = () => AppSwitchManager.getInstance();

const {readFile} = blob.fs;
const readWithCardsOff = async (path: string) =>
  (await readFile(path, 'utf8')).replace(`"${CARDS}":"on"`, `"${CARDS}":"off"`);

async function start() {
  await new GraphqlAppResourceManager().appResourceInit();
  await finishIo();
  return switches().getAppSwitch(CARDS);
}
const startWithoutAnswer = () => admin('next', {match: 'appResource', http: 500}).then(start);

beforeEach(async () => {
  await connectBackend();
  DataDB.removeAllItems();
  jest.spyOn(blob.fs, 'readFile').mockImplementation(readWithCardsOff);
});
afterEach(() => jest.restoreAllMocks());

test('the shipped switches count until the server has answered; its values then outlast a restart, but not a new seeding', async () => {
  const reply = holdReply('graphql/v1');
  expect(await start()).toBe('off');
  reply.release();
  await finishIo();
  expect(switches().getAppSwitch(CARDS)).toBe('on');
  expect(await startWithoutAnswer()).toBe('on');

  DataDB.setItem('learning_plan', '');
  expect(await startWithoutAnswer()).toBe('off');
  await switches().appSwitchDataInit();
  expect(switches().getAppSwitch(CARDS)).toBe('on');
});

test('a seed file without resources stores nothing and sends no request', async () => {
  jest.spyOn(blob.fs, 'readFile').mockResolvedValue('{}');
  await expect(start()).rejects.toThrow('has no appResource');
  await finishIo();
  expect([DataDB.getItem('app_switch'), (await readLog()).requests]).toEqual(['', []]);
});
