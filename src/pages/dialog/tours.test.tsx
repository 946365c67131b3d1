import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {TabType} from '#/data/tabTypes';
import type {DialogParams} from '#/data/types/dialogs';
import {changeInitialAppRouteName} from '#/Navigator';
import {store} from '#/state/DataStore';
import {
  blankPages,
  goBack,
  layOut,
  pass,
  renderScreens,
  resetUser,
  setLanguage,
  setLayout,
  setUser,
  stack,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {openDialog} from '#/utils/NavigationUtils';

const labels = {Home: '首页', Explore: '拓展', ChallengeListPage: '挑战', Discover: '发现'};
const tabs = (Object.keys(labels) as (keyof typeof labels)[]).map(type => ({type: TabType[type], label: labels[type]}));
const BELOW = ['Main', 'Settings'];
const WINDOW = [0, 0, 375, 667] as const;

/** In small steps, since React renders at the end of each. */
async function finishMove() {
  for (let passed = 0; passed < 2000; passed += 100) await pass(100);
}
type Tour = `${'' | 'Mall' | 'NewUser'}TourGuideAuxiliary`;
async function open(type: Tour, tab = tabs, isCovered = false) {
  changeInitialAppRouteName('Main');
  blankPages('Main', 'Settings');
  await renderScreens({tabConfig: {default: 'Home', tab}});
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await act(async () => {
    openDialog({type} as DialogParams);
    if (isCovered) GLOBAL.navigator.dispatch(StackActions.push('Settings'));
  });
  await finishMove();
}
const mallFlags = () => [
  store.getState().user.showMallTourGuide,
  LocalStorageHelper.finishMallGuide,
  LocalStorageHelper.isFinishGuideV7,
];

beforeEach(async () => {
  jest.useFakeTimers();
  setLanguage('zh');
  setLayout('portrait');
  layOut(WINDOW);
  resetUser();
  await setUser({showMallTourGuide: true});
  LocalStorageHelper.finishMallGuide = false;
  LocalStorageHelper.isFinishGuideV7 = false;
});

test.each<[Tour, ...string[]]>([
  ['NewUserTourGuideAuxiliary', '下一步', '下一步', '开始探索'],
  ['TourGuideAuxiliary', '下一步', '开始探索'],
  ['TourGuideAuxiliary', 'back key'],
  ['MallTourGuideAuxiliary', '开始探索'],
  ['MallTourGuideAuxiliary', '关闭'],
])('%s goes on and ends by double taps on %s %s %s', async (type, ...buttons) => {
  await open(type);
  for (const name of buttons) {
    expect(stack()).toEqual([...BELOW, 'dialog']);
    if (name === 'back key') await act(async () => [1, 2].forEach(() => device.pressBack()));
    else {
      const button = screen.getByRole('button', {name});
      fireEvent.click(button);
      await pass(150);
      fireEvent.click(button);
    }
    await finishMove();
  }
  expect(stack()).toEqual(BELOW);
  expect(mallFlags()).toEqual(type.startsWith('Mall') ? [false, true, true] : [true, false, false]);
});

test.each<[string, Tour, typeof tabs, typeof WINDOW | readonly [0, 0, 0, 0]]>([
  ['without its tab', 'MallTourGuideAuxiliary', tabs.slice(0, 2), WINDOW],
  ['that cannot be measured', 'TourGuideAuxiliary', tabs, [0, 0, 0, 0]],
])('a tour %s closes at once', async (_, type, tab, place) => {
  layOut(place);
  await open(type, tab);
  expect([stack(), mallFlags()[0]]).toEqual([BELOW, !type.startsWith('Mall')]);
});

test('a tour covered by a link’s page starts on focus, and an early tap doesn’t skip its first step', async () => {
  layOut([0, 0, 0, 0]);
  await open('TourGuideAuxiliary', tabs, true);
  expect(stack()).toEqual([...BELOW, 'dialog', 'Settings']);
  layOut(WINDOW);
  await goBack();
  await pass(100);
  fireEvent.click(screen.getByRole('button', {name: '下一步'}));
  await finishMove();
  screen.getByRole('button', {name: '下一步'});
});
