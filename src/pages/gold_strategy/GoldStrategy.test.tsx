import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {TabType} from '#/data/tabTypes';
import {StoreManager} from '#/managers/StoreManager';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {renderPages, resetUser, routeName, setUser} from '#/testing';
import {GoldStrategyPageContainer} from './GoldStrategyPageContainer';

/** What a tap causes, in order. */
let steps: string[] = [];
const note = (step: string) => void steps.push(step);
jest.spyOn(AnalyticsModule, 'click').mockImplementation(name => note(`click ${name}`));
jest
  .spyOn(AnalyticsModule, 'clickEvent')
  .mockImplementation(({eventName, eventDetail}) => note(`${eventName} ${String(eventDetail)}`));
const blank = {Main: null, Catalog: null, OralCalc: null, ChallengeListPage: null, login: null};
async function open() {
  await renderPages({GoldStrategy: GoldStrategyPageContainer, ...blank});
  GLOBAL.navigator.addListener('state', () => note(`open ${routeName()}`));
}
/** All but the back button. */
const cards = () => screen.getAllByRole('button').slice(0, -1);

beforeEach(() => {
  steps = [];
  resetUser();
});

test.each([
  ['趣味练习', 'click GoldStrategy_Exercise', 'open Catalog'],
  ['数学游戏', 'click GoldStrategy_Game', 'open Main'],
  ['口算练习', 'click GoldStrategy_OralCalc', 'open OralCalc'],
  ['挑战赛', 'click GoldStrategy_ChallengeList', 'open ChallengeListPage'],
  ['注册账号', 'Register_Entry Gold_Strategy', 'open login'],
])('%s is reported, and then opens, once for a double tap', async (title, ...expected) => {
  await open();
  const card = screen.getByText(title);
  await act(async () => void [fireEvent.click(card), fireEvent.click(card)]);
  expect(steps).toEqual(expected);
});

test('a page that is also a tab opens as that tab', async () => {
  const tab = [{type: TabType.Catalog, label: 'C'}];
  const Guide = () => (
    <TabConfigContext value={{default: 'Home', tab}}>
      <GoldStrategyPageContainer />
    </TabConfigContext>
  );
  await renderPages({GoldStrategy: Guide, ...blank});
  await act(async () => void fireEvent.click(screen.getByText('趣味练习')));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'Main', params: {screen: 'Catalog'}});
});

test('only a guest of the Chinese build is invited to register', async () => {
  await open();
  expect(cards()).toHaveLength(5);
  await setUser({is_registered_user: true});
  expect(cards()).toHaveLength(4);
  jest.spyOn(StoreManager.getInstance(), 'isChinese').mockReturnValue(false);
  await setUser({is_registered_user: false});
  expect(cards()).toHaveLength(4);
});
