import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readLink} from '#/service/UrlNavigationService/grammar';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {renderPages, resetUser, setLanguage} from '#/testing';
import {ExplorePage} from '.';

/** What a tap causes, in order. */
let steps: unknown[] = [];
jest.spyOn(AnalyticsModule, 'click').mockImplementation(name => void steps.push(name));
jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockImplementation(async link => {
  steps.push(readLink(link ?? ''));
});

const blank = {Catalog: null, 'intelligent-explanation': null, FunClassList: null, GameList: null, 'pk-list': null};
const seasonPage = {page: 'CommonWeb', isFullScreen: true, isDialogHD: true};

test.each([
  ['同步练习', 'ExploreCourse', {name: 'Catalog', params: {}}],
  ['智能讲解', 'Explore_Intelligent_Explanation', {name: 'intelligent-explanation'}],
  ['数学科普', 'Explore_More_FunClass', {name: 'FunClassList'}],
  ['数学游戏', 'Explore_More_Game', {name: 'GameList', params: {categoryId: 1}}],
  ['PK对战', 'Explore_PK', {name: 'pk-list'}],
  ['夏日竞技场', 'Explore_Bottom_Enter_SummerArena2024', {host: 'apppage', params: seasonPage}],
])('%s is reported, and then opens, once for a double tap', async (title, click, target) => {
  setLanguage('zh');
  resetUser();
  steps = [];
  await renderPages({Explore: ExplorePage, ...blank});
  GLOBAL.navigator.addListener('state', () => void steps.push(GLOBAL.navigator.getCurrentRoute()));
  const tile = screen.getByText(title);
  await act(async () => void [fireEvent.click(tile), fireEvent.click(tile)]);
  expect(steps).toMatchObject([click, target]);
});
