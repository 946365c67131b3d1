import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {PackageManager} from '#/managers/PackageManager';
import {CocosModule} from '#/service/CocosModule';
import {SoundService} from '#/service/SoundService';
import {changeGameLimitDurationItem} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {blankPages, pass, pressBack, renderScreens, setLanguage, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main', 'Cocos', 'GameWeb');
const exitEngine = jest.spyOn(CocosModule, 'exitGameFromRN').mockResolvedValue(undefined);
const play = jest.spyOn(SoundService.getInstance(), 'playEffect');

async function open(page: 'Cocos' | 'GameWeb', gameKey: string) {
  jest.useFakeTimers({now: new Date(2025, 2, 7, 12)});
  setLanguage('en');
  jest.spyOn(PackageManager.getInstance(), 'getGameKey').mockReturnValue(gameKey);
  LocalStorageHelper.todayLeftGameTime = 0;
  await renderScreens();
  for (const name of [page, 'parental-control']) {
    await act(async () => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name}}));
  }
  await pass(1000);
}

test.each([
  ['the whole time of a day', 25, 1500],
  ['all the time in the world, without a limit', undefined, -1],
])('a parent can unlock %s', async (_, value, left) => {
  store.dispatch(changeGameLimitDurationItem({label: '', value}));
  await open('Cocos', 'nim');
  expect(play).toHaveBeenCalledWith('limit_game_time', false);
  await pressBack();
  expect(stack()).toEqual(['Main', 'Cocos', 'parental-control']);

  fireEvent.click(screen.getByRole('button', {name: 'Parent unlock'}));
  await pass(1000);
  for (const digit of '1990') fireEvent.click(screen.getByRole('button', {name: digit}));
  await pass(1000);
  expect([stack(), LocalStorageHelper.todayLeftGameTime]).toEqual([['Main', 'Cocos'], left]);
  expect(exitEngine.mock.calls).toEqual([]);
});

test.each([
  ['Cocos', 'nim', ['Main', 'Cocos'], 1],
  ['GameWeb', 'cube_puzzle', ['Main'], 0],
] as const)('closing it on %s ends the game', async (page, gameKey, screens, calls) => {
  exitEngine.mockClear();
  await open(page, gameKey);
  const close = screen.getByRole('button', {name: 'Back'});
  fireEvent.click(close);
  fireEvent.click(close);
  await pass(1000);
  // The engine's page closes later, with the engine's answer.
  expect([stack(), exitEngine.mock.calls.length]).toEqual([screens, calls]);
});
