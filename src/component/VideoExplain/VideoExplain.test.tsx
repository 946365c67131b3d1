import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {CocosViewModule} from '../../../modules/CocosViewModule';
import {GameManager} from '#/managers/GameManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {CocosModule} from '#/service/CocosModule';
import {store} from '#/state/DataStore';
import {connectBackend, pass as passAtOnce, renderView, settle, signInGuest} from '#/testing';
import {VideoExplain} from '.';

// In the test environment the UI kit ends every animation at once, so this restores the real ones.
jest.mock('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedMock', () =>
  jest.requireActual('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedImplementation'),
);

const answers: [id: number, message: unknown][] = [];
const track = jest.spyOn(AnalyticsModule, 'track');
const click = jest.spyOn(AnalyticsModule, 'clickEvent');

/** In steps, because React renders only at the end of each. */
async function pass(ms: number) {
  for (let passed = 0; passed < ms; passed += 50) await passAtOnce(50);
}
const message = (id: string) => ({type: 'NAVIGATE', payload: {name: 'VideoExplain', params: {video: id, title: id}}});
const ask = (reply: number, id = '611') => act(async () => CocosModule.navigate(message(id), reply));
const pressBack = () => act(async () => device.pressBack());
const answered = () => answers.map(([id]) => id);
const ends = () => track.mock.calls.filter(([name]) => name === 'finish_video').map(([, properties]) => properties);
const video = () => [...document.querySelectorAll('svg')].find(svg => svg.getAttribute('viewBox') === '0 0 640 360');
const shownTime = () => /\d:\d\d$/.exec(video()?.textContent ?? '')?.[0];

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  Object.assign(CocosViewModule!, {
    callEngineCallback: async (id: number, json: string) => void answers.push([id, JSON.parse(json)]),
  });
  CocosModule.registerStore(store);
});
beforeEach(async () => {
  jest.useFakeTimers();
  // Reanimated implements frames with timers, which the fake clock refuses to cancel as frames.
  window.cancelAnimationFrame = () => {};
  jest.clearAllMocks();
  answers.length = 0;
  device.set({appState: 'active'});
  await renderView(<VideoExplain />);
});

test('the video starts after the overlay has slid in, and the game is answered after it has slid out', async () => {
  await ask(1);
  await pass(250);
  expect(shownTime()).toBeUndefined();
  await pass(5500);
  expect(shownTime()).toBe('0:05');
  await pressBack();
  await pressBack();
  await pass(250);
  expect(answers).toEqual([]);
  await pass(100);
  expect(answers).toEqual([[1, message('611')]]);
  expect(ends()).toEqual([{module_name: 'videoExplain-611', game_duration: 5, progress: expect.closeTo(5.5, 0)}]);
  expect(shownTime()).toBeUndefined();
});

test.each<[string, () => Promise<unknown>, ends: number]>([
  [
    'closed on its way in',
    async () => {
      await ask(1);
      await pass(100);
      await pressBack();
      await pass(400);
      expect(ends()).toEqual([{module_name: 'videoExplain-611', game_duration: 0, progress: 0}]);
      await ask(2);
    },
    2,
  ],
  [
    'asked twice at once',
    () =>
      act(async () => {
        CocosModule.navigate(message('611'), 1);
        CocosModule.navigate(message('612'), 2);
      }),
    1,
  ],
  [
    'asked again while it plays',
    async () => {
      await ask(1);
      await pass(1000);
      await ask(2, '612');
    },
    2,
  ],
  [
    'asked again on its way out',
    async () => {
      await ask(1);
      await pass(1000);
      await pressBack();
      await pass(100);
      await ask(2, '612');
    },
    2,
  ],
])('%s, each request is answered once', async (_, requests, count) => {
  await requests();
  expect(answered()).toEqual([1]);
  await pass(1500);
  expect(shownTime()).toBeDefined();
  expect(answered()).toEqual([1]);
  await pressBack();
  await pass(1000);
  expect(answered()).toEqual([1, 2]);
  expect(ends()).toHaveLength(count);
});

test('the end of a game closes its explanation', async () => {
  await ask(1);
  await pass(1000);
  await act(async () => GameManager.getInstance().handleGameExit());
  await pass(400);
  expect([shownTime(), answered()]).toEqual([undefined, [1]]);
});

test('a tap or a switch to another app pauses the video, which restarts after its end', async () => {
  await ask(1);
  await pass(2700);
  const tap = () => fireEvent.click(video()!);
  tap();
  await pass(3000);
  expect(shownTime()).toBe('0:02');
  tap();
  expect(click.mock.calls.map(([{eventDetail}]) => eventDetail)).toEqual(['PAUSE', 'RESUME']);
  await act(async () => device.set({appState: 'background'}));
  await pass(3000);
  expect(shownTime()).toBe('0:02');
  await act(async () => device.set({appState: 'active'}));

  fireEvent.click(screen.getByText('1.0x'));
  fireEvent.click(screen.getByText('2.0x'));
  await pass(2000);
  expect(shownTime()).toBe('0:06');
  // The video is 75 seconds long and restarts.
  await pass(36_000);
  expect(shownTime()).toMatch(/^0:0[1-4]$/);
});

test("a like is kept, also if the kid taps before the server's state is known", async () => {
  const like = () => screen.getByRole('button', {name: /点赞/});
  const isLiked = () => like().getAttribute('aria-selected') === 'true';
  async function open() {
    await ask(1);
    await settle();
  }
  async function close() {
    await pressBack();
    await pass(400);
  }
  await open();
  expect(isLiked()).toBe(false);
  fireEvent.click(like());
  await settle();
  await pass(1500);
  expect(isLiked()).toBe(true);
  await close();

  const info = holdReply('get_video_like_info');
  await open();
  expect(isLiked()).toBe(false);
  // This removes the like, although the button does not know the server's state yet.
  fireEvent.click(like());
  info.release();
  await settle();
  await pass(1500);
  expect(isLiked()).toBe(false);
  await close();
  await open();
  expect(isLiked()).toBe(false);
});
