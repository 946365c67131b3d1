import React, {act, type ReactElement} from 'react';
import {Text} from 'react-native';
import {render} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {setLayout} from '#/testing';
import {markScreen} from '#/utils/NavigationUtils/markScreen';
import {PageRoot} from './PageRoot';

const reported = jest.fn();
beforeEach(() => {
  jest.useFakeTimers({doNotFake: ['performance']});
  reported.mockReset();
  jest.spyOn(AnalyticsModule, 'track').mockImplementation((name, properties) => reported(name, properties));
});
afterEach(() => jest.useRealTimers());

/** The page's text at first and after each timer. */
async function framesOf(root: ReactElement) {
  const {container} = render(root);
  const frames = [container.textContent!.trim()];
  for (let i = 0; i < 2; i++) {
    await act(() => jest.advanceTimersToNextTimerAsync());
    frames.push(container.textContent!.trim());
  }
  return frames;
}

const page = (
  <PageRoot
    background={() => <Text>ground </Text>}
    titleBar={color => <Text>{color} bar </Text>}
    landscapeView={<Text>wide </Text>}
    portraitView={<Text>upright </Text>}
    portraitRender={() => <Text>rendered </Text>}
  >
    <Text>child</Text>
  </PageRoot>
);

const complete = 'ground black bar wide rendered child';
const upright = 'ground black bar upright rendered child';

test.each([
  ['HD', 'HD', page, ['', 'ground black bar', complete]],
  ['HD at once', 'HD', React.cloneElement(page, {disableRenderByStep: true}), [complete, complete, complete]],
  ['portrait', 'portrait', page, [upright, upright, upright]],
] as const)('%s: the frames, and how long they took', async (_, layout, root, frames) => {
  setLayout(layout);
  GLOBAL.currentScreen = 'Settings';
  markScreen('Settings', 'Main');
  expect(await framesOf(root)).toEqual(frames);
  const measures = reported.mock.calls.map(([name, {$element_content}]) => [name, ...JSON.parse($element_content)]);
  const measure = {entryType: 'measure', startTime: expect.any(Number), duration: expect.any(Number)};
  const detail = {screen: 'Settings'};
  expect(measures).toEqual([
    ['performance', {...measure, detail, name: 'trackViewScreenMeasure'}],
    ['performance', {...measure, detail, name: 'trackViewScreenBGMeasure'}],
  ]);
});

test('a page without a start mark still renders', async () => {
  setLayout('HD');
  performance.clearMarks();
  expect(await framesOf(page)).toContain(complete);
});
