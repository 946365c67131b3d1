import {act} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {ExtraEvent} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {changeGameLimitDurationItem} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {blankPages, goBack, pass, renderScreens, routeName} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main');
const {navigator} = GLOBAL;
const left = () => LocalStorageHelper.todayLeftGameTime;

test('the daily limit counts down while a catalogue game is in front, and its end covers the game', async () => {
  jest.useFakeTimers({now: new Date(2025, 2, 7, 12)});
  jest.spyOn(PackageManager.getInstance(), 'getAllGameKeyFromParents').mockReturnValue(['nim']);
  jest.spyOn(GameManager.getInstance(), 'runGame').mockResolvedValue();
  store.dispatch(changeGameLimitDurationItem({label: 'person_duration15', value: 15}));
  Object.assign(LocalStorageHelper, {todayLeftGameTime: 3, todayLeftGameDate: '2025-3-6'});
  await renderScreens();
  const open = (gameKey: string) =>
    act(async () => navigator.dispatch({type: 'NAVIGATE', payload: {name: 'Cocos', params: {gameKey}}}));

  await open('nim');
  await pass(5000);
  expect(left()).toBe(3);
  // A new day has a new budget.
  await act(async () => EventManager.getInstance().sendEvent(ExtraEvent.isGameReady, true));
  await pass(5000);
  expect([left(), LocalStorageHelper.todayLeftGameDate]).toEqual([895, '2025-3-7']);
  await act(async () => navigator.navigate('Settings'));
  await pass(5000);
  expect(left()).toBe(895);
  await goBack();
  await open('section_12_1');
  await pass(5000);
  expect(left()).toBe(895);

  // A parent lifts the limit on another device, and sets it again.
  const limitTo = (value?: number) => store.dispatch(changeGameLimitDurationItem({label: '', value}));
  limitTo();
  await open('nim');
  await pass(2000);
  expect(left()).toBe(-1);
  await open('section_12_1');
  limitTo(15);
  LocalStorageHelper.todayLeftGameTime = 1;
  await open('nim');
  await pass(1000);
  expect(routeName()).toBe('Cocos');
  await pass(1000);
  expect(navigator.getCurrentRoute()).toMatchObject({name: 'parental-control', params: {isLandscape: false}});
});
