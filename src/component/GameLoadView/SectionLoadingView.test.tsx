/*
 * Checks the section loading screen against fake timers: where the row of dots stands, which
 * picture is shown, how the picture's box moves, and that nothing appears before the phone has
 * turned. The tests share one simulated device, one store with a lesson of four sections, and the
 * managers' singletons. Animations advance only as far as a test moves the clock, so each
 * expectation belongs to a definite moment of the timeline.
 */
import React from 'react';
import {act, render} from '@testing-library/react';
import {makeMutable} from 'react-native-reanimated';
import {device} from '../../../host/libraries/device';
import {ScreenSide} from '#/common/ScreenUtils';
import {MergeActionType} from '#/data/actionTypes';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {store} from '#/state/DataStore';
import {AnimatedImageTitle} from './AnimatedImageTitle';
import {SectionLoadingView} from './SectionLoadingView';
import {gameLoadingOffset, rowOffset} from './timeline';

// In the test environment the browser's UI kit skips animations.
process.env.NODE_ENV = 'development';

/**
 * Section 2 gets the stages 21 and 22. The cases below rely on 21 being its first stage.
 */
const section = (id: number) => ({id, name: '', children: [{level_id: 10 * id + 1}, {level_id: 10 * id + 2}]});

beforeAll(() => {
  jest.useFakeTimers();
  device.set({width: 375, height: 667, side: 'portrait'});
  jest.spyOn(UserExpGroupManager.getInstance(), 'newSectionListPageExpGroupSync').mockReturnValue(false);
  jest.spyOn(ResourceManager.getInstance(), 'getResourceFilePath').mockImplementation(async ({local}) => local);
  const payload = {miniCourseTree: {lessons: {5: {sections: [1, 2, 3, 4].map(section)}}}};
  store.dispatch({type: MergeActionType.miniCourse, payload});
});

test('the row offset centres each step', () => {
  // With dots of 12 and a width of 375, the first dot is centred at 187.5 - 6 = 181.5. Step 1
  // subtracts a long line of 60 and a dot: 109.5. Each further step subtracts a short line of 20
  // and a dot, 32 in all.
  expect([0, 1, 2, 3].map(index => rowOffset(index, 375, gameLoadingOffset()))).toEqual([181.5, 109.5, 77.5, 45.5]);
});

/** The row's left edge, and the step whose picture is shown. */
const look = ({innerHTML}: HTMLElement) => [
  Number(/ left: ([\d.]+)px/.exec(innerHTML)?.[1]),
  Number(/section_(\d)/.exec(innerHTML)?.[1]),
];

test.each<[string, {level_id: number; isChangedGameKey: boolean}, number[][]]>([
  [
    'the chosen section',
    {level_id: 21, isChangedGameKey: false},
    [
      [0, 2],
      [109.5, 2],
      [109.5, 2],
    ],
  ],
  [
    'the way from the last section to the next',
    {level_id: 21, isChangedGameKey: true},
    [
      [0, 1],
      [181.5, 1],
      [109.5, 2],
    ],
  ],
  [
    'the section that goes on',
    {level_id: 22, isChangedGameKey: true},
    [
      [0, 2],
      [109.5, 2],
      [109.5, 2],
    ],
  ],
])('shows %s', async (_, {level_id, isChangedGameKey}, looks) => {
  // Must precede the render, because the steps are read from these parameters once, when the
  // content mounts.
  GameManager.getInstance().setInitParams({lesson_id: 5, level_id});
  const {container} = render(<SectionLoadingView type={2} isLandscape={false} isChangedGameKey={isChangedGameKey} />);
  for (const expected of looks) {
    // Looks at 100, 1500 and 2900 ms. The first is before the row starts to move, at 500 ms. When
    // coming from the previous section, the step changes at about 1500 ms and its picture 1000 ms
    // later, so only the last look shows it. The comparison with looks[0] is by identity, so equal
    // rows do no harm.
    await act(() => jest.advanceTimersByTimeAsync(expected === looks[0] ? 100 : 1400));
    expect(look(container)).toEqual(expected);
  }
});

test('the picture’s box grows again with each step, and its bobbing returns to 0', async () => {
  // A shared value made outside any component lets the test change the step itself.
  const step = makeMutable(1);
  const {container} = render(
    <AnimatedImageTitle imageWidth={200} dots={[]} currentIndexSharedValue={step} isChangedGameKey={false} />,
  );
  /** Samples the box every 20 ms. */
  async function watch(ms: number) {
    const samples = [];
    for (let passed = 0; passed < ms; passed += 20) {
      await act(() => jest.advanceTimersByTimeAsync(20));
      // The first div is the animated box. Cutting off the decimals counts a size below 1 as 0, so
      // the sampling need not hit the exact minimum.
      const {width, height, transform} = container.querySelector('div')!.style;
      const lift = Math.round(Math.abs(parseFloat(transform.split('translateY(')[1]!)));
      samples.push({size: `${parseInt(width)} ${parseInt(height)}`, lift});
    }
    return samples;
  }
  expect((await watch(1100)).at(-1)).toEqual({size: '200 200', lift: 10});
  // The next step interrupts the bobbing at its highest point.
  step.value = 2;
  // The long watch also lets the entrance finish before the lifts are sampled.
  expect((await watch(2400)).map(({size}) => size)).toContain('0 0');
  const lifts = (await watch(1200)).map(({lift}) => lift);
  // Both ends must be reached: bobbing that resumed from the interrupted height would not come
  // back to 0.
  expect([Math.min(...lifts), Math.max(...lifts)]).toEqual([0, 10]);
});

// Stays last, because it leaves the shared device in landscape and beforeAll sets portrait only
// once.
test('shows nothing until the phone has turned', async () => {
  const {container} = render(
    <ScreenSide value="landscape">
      <SectionLoadingView isLandscape type={2} isChangedGameKey={false} />
    </ScreenSide>,
  );
  expect(container.textContent).toBe('');
  await act(async () => device.lock('landscape'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(container.textContent).toContain('趣味训练');
});
