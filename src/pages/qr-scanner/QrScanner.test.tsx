import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {settings} from '../../../common/settings';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {store} from '#/state/DataStore';
import {switchVibrate} from '#/state/actions/DevicesActions';
import {goBack, pass, renderPages, stack} from '#/testing';
import {CARD_LINK_PREFIX} from '#/data/webPages';
import {QrScanner} from '.';

const card = (formula: string) => CARD_LINK_PREFIX + encodeURIComponent(formula);
const page = `${settings.cdn.default}explain.html`;
const ask = jest.spyOn(FunService.getInstance(), 'getFormulaExplain');
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

const open = () =>
  renderPages({Main: null, 'qr-scanner': QrScanner, KeyboardWeb: null, CommonWeb: null}, [
    {name: 'Main'},
    {name: 'qr-scanner'},
  ]);
const hold = async (heldCode: string, ms = 1000) => {
  await act(async () => device.set({heldCode}));
  await pass(ms);
};
const asked = () => ask.mock.calls.map(([formula]) => formula);
const notes = (word: string) => device.log.filter(line => line.includes(word)).length;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  ask.mockResolvedValue({data: {}});
  store.dispatch(switchVibrate(true));
  device.log.length = 0;
  device.set({platform: 'android', camera: 'allowed', heldCode: '', appState: 'active'});
});

test.each(['android', 'ios'] as const)('%s asks for the camera once per visit', async platform => {
  device.set({platform, camera: 'unasked', heldCode: card('1+1')});
  const {unmount} = await open();
  await pass(1000);
  expect([device.settings.camera, screen.queryByText('没有相机访问权限'), asked()]).toEqual(['asking', null, []]);
  await act(async () => device.set({camera: 'denied'}));
  screen.getByText('没有相机访问权限');
  fireEvent.click(screen.getByText('去设置'));
  expect(device.isInSettings).toBe(true);
  await act(async () => device.set({camera: 'allowed'}));
  await act(async () => device.set({appState: 'active'}));
  await pass(1000);
  expect(asked()).toEqual([]);

  unmount();
  await open();
  await pass(1000);
  expect([screen.queryByText('权限使用说明'), asked()]).toEqual([null, ['1+1']]);
});

test('a card held for seconds sends one request, and its explanation replaces the scanner', async () => {
  ask.mockResolvedValue({data: {h5Url: page}});
  await open();
  await hold(card('72÷[(9-6)×3]'), 5000);
  expect([asked(), notes('vibrates'), stack()]).toEqual([['72÷[(9-6)×3]'], 1, ['Main', 'KeyboardWeb']]);
});

test('each unknown code shows a warning, and a card is read again after another code', async () => {
  await open();
  for (const code of ['https://www.example.test/menu', `${CARD_LINK_PREFIX}%E0%A4%A`]) {
    await hold(code, 1900);
    screen.getByText('未知二维码');
    await pass(300);
    expect(screen.queryByText('未知二维码')).toBeNull();
    await hold(card('5÷0'));
  }
  expect(asked()).toEqual(['5÷0', '5÷0']);
  expect(toast.mock.calls).toMatchObject([[{contentText: '暂不支持该算式'}], [{contentText: '暂不支持该算式'}]]);
});

test.each([{data: {h5Url: page}}, {data: {}}])(
  'an answer after the scanner was left does nothing: %j',
  async answer => {
    let reply = () => {};
    ask.mockReturnValue(new Promise(resolve => (reply = () => resolve(answer))));
    await open();
    await hold(card('1+1'));
    await goBack();
    await act(async () => reply());
    expect([stack(), toast.mock.calls]).toEqual([['Main'], []]);
  },
);

test('the link to the cards works only while its switch is on', async () => {
  const name = `${APP_SWITCH_KEY}intelligent_explanation_get_cards_entrance`;
  DataDB.setItem(name, 'on');
  await open();
  const link = screen.getByText('没有训练卡？');
  DataDB.setItem(name, 'off');
  fireEvent.click(link);
  expect(stack()).toEqual(['Main', 'qr-scanner']);
  DataDB.setItem(name, 'on');
  await act(async () => void fireEvent.click(link));
  expect(stack()).toEqual(['Main', 'CommonWeb']);
});
