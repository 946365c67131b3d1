import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {gameTree} from '../../../../content/data/gameTree';
import {base} from '../../../../content/data/next';
import {OverFullScreen} from '#/component/OverFullScreen';
import {GameManager} from '#/managers/GameManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {readMotionPictures} from '#/resource/generated';
import {updateAllGames} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {pass, renderView, resetUser, setUser} from '#/testing';

const game = GameManager.getInstance();
const levels = (count: number) => ({1: {levels: Array.from({length: count}, () => ({star: 3}))}});
const shown = () => ['好朋友', '超过十', '三个数'].filter(name => screen.queryByText(name));
const confirm = () => fireEvent.click(screen.getByRole('button', {name: '知道了'}));

test('new modes are announced one after the other, and the button works before it is visible', async () => {
  jest.useFakeTimers();
  resetUser();
  store.dispatch(updateAllGames(gameTree('zh', base)));
  await setUser({grade_sem_id: '21_0'});
  await renderView(<OverFullScreen isRoot />);
  game.startGame({gameId: 'make_ten.1', gameSchema: 'Make_Ten'});
  void game.handleGameUserDataChange(levels(3));
  const done = jest.fn();
  await act(async () => void game.checkDifficultyUnlock().then(done));
  await pass(500);
  expect(shown()).toEqual(['超过十']);
  // The queue drops the next one if the game's page closes.
  expect(RootPopUpManager.getInstance()._popUps).toHaveLength(1);
  await act(async () => void confirm());
  await pass(3000);
  expect(shown()).toEqual(['三个数']);
  const pictures = [...document.querySelectorAll('image')].map(image => image.getAttribute('href'));
  expect(pictures).toContain(readMotionPictures()['images/mode_ch.png']);
  expect(done).not.toHaveBeenCalled();
  await act(async () => void confirm());
  expect([shown(), done.mock.calls]).toEqual([[], [['']]]);
});
