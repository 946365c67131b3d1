import type LottieView from 'lottie-react-native';
import type {AnimationObject} from 'lottie-react-native';
import React, {useState} from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {isEqual} from 'es-toolkit';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import type {DressItem} from '#/data/types/dressUp';
import {DressUpManager} from '#/managers/DressUpManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {motions} from '#/resource/generated';
import {SoundService} from '#/service/SoundService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, goBack, pass, renderPages, settle} from '#/testing';
import {animationFile} from '#/testing/lottie';
import {buildDressedRabbitSource, DressUpPageRabbitLottie} from '.';
import {useRabbitStates} from './useRabbitStates';

const rabbit = (...names: string[]): AnimationObject => ({
  ...JSON.parse(animationFile(20)),
  assets: names.map((p, id) => ({id: String(id), p, u: '', w: 1, h: 1, e: 0})),
});
const picturesOf = ({assets}: AnimationObject) => (assets as {p: string}[]).map(({p}) => p);

beforeAll(async () => {
  // The backend serves the files that ship with the app.
  await connectBackend();
  await ResourceInfoListManager.getInstance().init();
});
afterEach(() => jest.useRealTimers());

test('the first outfit of each part replaces its pictures, and parts without a new picture keep theirs', () => {
  const slots = ['cloth00_body.png', 'cloth00_L.png', 'cloth00_R.png', 'cap00.png', 'shadow.png', 'shoe00_L.png'];
  const plain = rabbit(...slots);
  expect(buildDressedRabbitSource(plain, [2000, 9001, 0])).toEqual(plain);
  const [body, left, right] = DressUpManager.getInstance()
    .getDressIcon(1001, 'dress')
    .map(({local}) => local);
  expect(picturesOf(buildDressedRabbitSource(plain, [1001, 1002], true))).toEqual([
    body,
    left,
    right,
    'cap00.png',
    'shoe00_L.png',
    'shoe00_L.png',
  ]);

  const [item] = [DressUpManager.getInstance().getDressItem(1001)!];
  const short = {...item, img: {...item.img, dress: item.img.dress.slice(0, 1)}};
  const record = jest.spyOn(DressUpManager.getInstance(), 'getDressItem').mockReturnValue(short);
  expect(picturesOf(buildDressedRabbitSource(plain, [1001]))).toEqual([body, ...slots.slice(1)]);
  record.mockReturnValue({...item, img: {}} as typeof item);
  expect(picturesOf(buildDressedRabbitSource(plain, [1001]))).toEqual(slots);
  expect(DressUpManager.getInstance().getDressIcon(1001, 'preview')).toEqual([{local: '', remote_url: ''}]);
  jest.restoreAllMocks();
});

/** Logs the calls to the player. `after` returns those since its last call. */
async function startRabbit() {
  jest.useFakeTimers();
  jest.spyOn(Math, 'random').mockReturnValue(0);
  const log: unknown[] = [];
  const player = {
    play: (from: number, to: number) => log.push([from, to]),
    pause: () => log.push('pause'),
    reset() {},
  } as unknown as LottieView;
  const ref = {current: player};
  jest.spyOn(SoundService.getInstance(), 'playEffect').mockImplementation(name => void log.push(name));
  const control = {greet() {}, dress() {}};
  function Rabbit() {
    const [source, setSource] = useState(rabbit);
    control.dress = () => setSource(rabbit());
    control.greet = useRabbitStates(ref, source).greet;
    return null;
  }
  await renderPages({Main: Rabbit, verify: null});
  return {
    control,
    async after(ms: number) {
      // In small steps, because React renders after each one.
      for (let passed = 0; passed < ms; passed += 50) await pass(50);
      return log.splice(0);
    },
  };
}
const HI = ['hi', [75, 122]];
const LOOP = [0, 75];
const JUMP = [122, 256];

test('the rabbit greets once, then idles and jumps in turn, and a tap while it idles repeats the greeting', async () => {
  const {control, after} = await startRabbit();
  expect(await after(600)).toEqual(HI);
  // The screen is left before the greeting is over.
  await act(async () => GLOBAL.navigator.navigate('verify'));
  expect(await after(9000)).toEqual([]);
  await goBack();
  expect(await after(600)).toEqual(HI);
  expect(await after(1500)).toEqual([LOOP]);
  expect(await after(5000)).toEqual([JUMP]);
  act(control.greet);
  expect(await after(4200)).toEqual([]);
  expect(await after(300)).toEqual([LOOP]);
  act(control.greet);
  expect(await after(100)).toEqual(HI);
  expect(await after(1500)).toEqual([LOOP]);

  await after(4900);
  await act(async () => GLOBAL.navigator.navigate('verify'));
  await after(9000);
  await goBack();
  expect(await after(100)).toEqual([JUMP]);
  act(control.dress);
  expect(await after(100)).toEqual([LOOP]);
});

test('the rabbit pauses in the background, and continues from the same frame', async () => {
  const {after} = await startRabbit();
  let last: unknown;
  while (!isEqual(last, JUMP)) [last] = await after(50);
  await after(950);
  for (const appState of ['inactive', 'background'] as const) await act(async () => device.set({appState}));
  expect(await after(60_000)).toEqual(['pause']);
  for (const appState of ['inactive', 'active'] as const) await act(async () => device.set({appState}));
  expect(await after(3350)).toEqual([[152, 256]]);
  expect(await after(100)).toEqual([LOOP]);
});

test('an outfit that is tried on replaces the worn one until the preview ends', async () => {
  jest.spyOn(motions, 'dressing_All', 'get').mockReturnValue(rabbit('cloth00_body.png', 'cap00.png'));
  const dressed = jest.spyOn(DressUpManager.getInstance(), 'getDressItem');
  const worn = () => [...new Set(dressed.mock.calls.splice(0).map(([id]) => id))];
  store.dispatch(updateUser({cur_dress: [1001, 2001]}));
  let tryOn = (_?: Pick<DressItem, 'id' | 'part'>) => {};
  function Page() {
    const [item, setItem] = useState<Pick<DressItem, 'id' | 'part'>>();
    tryOn = setItem;
    return <DressUpPageRabbitLottie canClickChangeAnimation isPreviewing={Boolean(item)} exchangeDressItem={item} />;
  }
  await renderPages({Main: Page});
  await settle();
  expect(worn()).toEqual([1001, 2001]);
  fireEvent.click(screen.getByRole('button'));
  act(() => tryOn({id: 1002, part: 1}));
  expect(worn()).toEqual([2001, 1002]);
  act(() => tryOn());
  expect(worn()).toEqual([1001, 2001]);
  await settle();
  expect(document.querySelectorAll('svg')).toHaveLength(1);
});
