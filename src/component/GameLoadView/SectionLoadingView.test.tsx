import React from 'react';
import {act, render} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {MergeActionType} from '#/data/actionTypes';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {store} from '#/state/DataStore';
import {SectionLoadingView} from './SectionLoadingView';
import {gameLoadingOffset, rowOffset} from './timeline';

// Under test the browser's UI kit leaves animations out.
process.env.NODE_ENV = 'development';

const section = (id: number) => ({id, name: '', children: [{level_id: 10 * id + 1}, {level_id: 10 * id + 2}]});

beforeAll(() => {
  jest.useFakeTimers();
  device.set({width: 375, height: 667, side: 'portrait'});
  jest.spyOn(UserExpGroupManager.getInstance(), 'newSectionListPageExpGroupSync').mockReturnValue(false);
  jest.spyOn(ResourceManager.getInstance(), 'getResourceFilePath').mockImplementation(async ({local}) => local);
  const payload = {miniCourseTree: {lessons: {5: {sections: [1, 2, 3, 4].map(section)}}}};
  store.dispatch({type: MergeActionType.miniCourse, payload});
});

test('each step can stand in the middle', () => {
  expect([0, 1, 2, 3].map(index => rowOffset(index, 375, gameLoadingOffset()))).toEqual([181.5, 109.5, 77.5, 45.5]);
});

/** Where the row begins, and which step's picture is seen. */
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
  GameManager.getInstance().setInitParams({lesson_id: 5, level_id});
  const {container} = render(<SectionLoadingView type={2} isLandscape={false} isChangedGameKey={isChangedGameKey} />);
  for (const expected of looks) {
    await act(() => jest.advanceTimersByTimeAsync(expected === looks[0] ? 100 : 1400));
    expect(look(container)).toEqual(expected);
  }
});

test('waits for the phone to turn', async () => {
  const {container} = render(<SectionLoadingView isLandscape type={2} isChangedGameKey={false} />);
  expect(container.textContent).toBe('');
  await act(async () => device.lock('landscape'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(container.textContent).toContain('趣味训练');
});
