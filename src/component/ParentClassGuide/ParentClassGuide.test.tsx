import {act, screen} from '@testing-library/react';
import {TabType} from '#/data/tabTypes';
import {FunService} from '#/service/FunService';
import {store} from '#/state/DataStore';
import {renderView, resetUser, setLanguage, setLayout, setUser} from '#/testing';
import {ParentClassGuide} from '.';

const tabs = (...types: TabType[]) => types.map(type => ({type, label: ''}));
const answer = jest.spyOn(FunService.getInstance(), 'getAppResource');
const bubble = () => screen.queryByText('「家长课堂」');
const flag = () => store.getState().user.showParentClassGuide;

beforeEach(() => {
  setLanguage('zh');
  setLayout('portrait');
  resetUser();
  answer.mockResolvedValue({data: [{type: 'parent_class'}]});
});

test('the bubble is centred over its tab, hides behind a banner, and stays away once its flag is false', async () => {
  await renderView(<ParentClassGuide tabs={tabs('Home', 'Explore', 'Discover', 'MyTab')} />);
  // Four tabs on 375 points, and a bubble of 160.
  const place = bubble()!.parentElement!.parentElement!.parentElement!;
  expect(parseFloat(getComputedStyle(place).right) + 80).toBeCloseTo(375 * 0.375);
  await setUser({showingBottomBanner: {id: 1, image: '', url: ''}});
  expect(bubble()).toBeNull();
  await setUser({showingBottomBanner: undefined});
  expect(bubble()).toBeTruthy();
  await setUser({showParentClassGuide: false});
  expect(bubble()).toBeNull();
  await setUser({is_registered_user: true});
  expect([answer.mock.calls.length, flag(), bubble()]).toEqual([2, false, null]);
});

test.each([
  ['an answer without a class', [{type: 'other'}], 'Discover', true],
  ['no answer', undefined, 'Discover', undefined],
  ['no such tab', [{type: 'parent_class'}], 'Home', true],
] as const)('%s shows no bubble', async (_, data, tab, armed) => {
  answer.mockResolvedValue({data: data && [...data]});
  await renderView(<ParentClassGuide tabs={tabs(tab)} />);
  await act(async () => {});
  expect([bubble(), flag()]).toEqual([null, armed]);
});
