import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {calcAppSize} from '#/common/ScreenUtils';
import {BannerPosition} from '#/data/DataType';
import type {Banner, MarketingEntry} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {BannerManager} from '#/managers/BannerManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {
  buildCourse,
  goBack,
  pass,
  renderPages,
  resetUser,
  routeName,
  setCourse,
  setLayout,
  setProgress,
  setUser,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Home} from '.';
import {HomeOverlay} from './views/HomeOverlay';

const handleUrl = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
const track = jest.spyOn(AnalyticsModule, 'track').mockImplementation();
const tracked = (name: string) => track.mock.calls.flatMap(([event, fields]) => (event === name ? [fields] : []));
jest.spyOn(BannerManager.getInstance(), 'initBanners').mockResolvedValue(true);

const banner = (id: number, url = `link ${id}`): Banner => ({
  id,
  url,
  image: `${id}.png`,
  position: BannerPosition.Game,
});
const setBanners = (...banners: Banner[]) => act(async () => BannerManager.getInstance().setBanners(banners));
const path = () => screen.getByTestId('home-path');
const lessonPlace = () => store.getState().util.currentLessonOffsetInPageByLevelId[7001]!;

async function showHome({isV8 = true, isNewBanner = false} = {}) {
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkV8HomeStyleSync').mockReturnValue(isV8);
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkNewBanner20250618Sync').mockReturnValue(isNewBanner);
  setCourse(buildCourse());
  await setProgress({});
  await renderPages({Main: Home, login: null});
  await pass(500);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setLayout('portrait');
  resetUser();
  BannerManager.getInstance().setBanners([]);
});

describe('banners', () => {
  const litDot = () =>
    [...screen.getByTestId('banner-dots').children].findIndex(dot => getComputedStyle(dot).opacity !== '0.5');
  const press = () => fireEvent.click(screen.getByRole('button', {name: '推荐活动'}));

  test('turn every five seconds and loop, are reported once each, and open their link or the login', async () => {
    await setBanners(banner(1), banner(2, 'zavazedev://webview?url=a&from=login'));
    await showHome();
    const dots = [litDot()];
    // Each turn also takes the time of its slide.
    for (let turn = 0; turn < 2; turn++) {
      await pass(5500);
      dots.push(litDot());
    }
    expect(dots).toEqual([0, 1, 0]);
    expect(tracked('show_banner')).toEqual([{eventDetail: '1'}, {eventDetail: '2'}]);
    press();
    await pass(5500);
    press();
    expect([handleUrl.mock.calls, routeName()]).toEqual([[['link 1']], 'login']);
  });

  test('are centred after a tablet that started in landscape turns to portrait', async () => {
    calcAppSize({width: 667, height: 375});
    await setBanners(banner(1));
    await showHome();
    act(() => calcAppSize({width: 375, height: 667}));
    const frame = screen.getByRole('button', {name: '推荐活动'}).parentElement!.parentElement!;
    expect(getComputedStyle(frame).width).toBe('375px');
  });

  test('the banner of the article for new users is gone on return to the home, a day after it was read', async () => {
    await setBanners(banner(1006));
    await showHome();
    const before = lessonPlace();
    LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond = Date.now() - 86_400_000;
    await act(async () => GLOBAL.navigator.navigate('login', {}));
    await goBack();
    expect([screen.queryByLabelText('推荐活动'), lessonPlace() < before]).toEqual([null, true]);
  });

  test.each([
    ['V8, at the top', {}, 0, {growth: 102, offset: 0, isInPath: true}],
    ['V8, scrolled', {}, 300, {growth: 102, offset: 402, isInPath: true}],
    ['V8 with the new-banner experiment', {isNewBanner: true}, 300, {growth: 0, offset: 300, isInPath: false}],
    ['classic', {isV8: false}, 300, {growth: 0, offset: 300, isInPath: undefined}],
  ])('that arrive late do not move the scrolled path: %s', async (_, look, scrollTop, expected) => {
    await showHome(look);
    fireEvent.scroll(path(), {target: {scrollTop}});
    await pass(200);
    const before = lessonPlace();
    await setBanners(banner(1));
    const shown = screen.queryByLabelText('推荐活动') ?? undefined;
    const isInPath = shown && path().contains(shown);
    expect({growth: lessonPlace() - before, offset: path().scrollTop, isInPath}).toEqual(expected);
    expect(screen.queryByTestId('banner-dots')).toBeNull();
  });
});

describe('floating entries', () => {
  const entry: MarketingEntry = {
    id: 7,
    url: 'link 7',
    content: {type: 'IMAGE', source: {uri: 'https://cdn.example.test/gift.png'}},
    style: {width: '60', height: 60},
    containerStyle: {position: 'absolute', right: '-2.5'},
    custom_config: {hd: {url: 'hd link'}},
  };
  const entries = () => screen.queryAllByLabelText('惊喜活动');
  async function scroll(isScrolling: boolean, ms: number) {
    await act(async () => store.dispatch(utilSlice.actions.changeIsHomeScrolling(isScrolling)));
    await pass(ms);
    return entries()[0]!.style.transform;
  }

  test.each([
    ['portrait', [37.5, 37.5, 37.5, 37.5, -2.5].map(x => `translateX(${x}px)`), 'link 7'],
    ['HD', ['', '', '', '', ''], 'hd link'],
  ] as const)(
    '%s: come back only after the last of several scrolls, and open their link',
    async (layout, places, url) => {
      setLayout(layout);
      await setUser({overlayData: [entry]});
      await renderPages({Main: HomeOverlay});
      const seen = [];
      for (const isScrolling of [true, false, true, false]) seen.push(await scroll(isScrolling, 550));
      seen.push(await scroll(false, 600));
      expect(seen).toEqual(places);
      fireEvent.click(entries()[0]!);
      expect([handleUrl.mock.calls, tracked('home_overlay_float')]).toEqual([[[url]], [{$element_content: 7}]]);
    },
  );

  test('with fields of a wrong type are empty touch areas', async () => {
    const broken = [
      {content: null, style: 5, containerStyle: 'wide', custom_config: null},
      {content: {type: 'LOTTIE', source: {uri: 5}}},
      {content: {type: 'VIDEO', source: {uri: 'a.mp4'}}},
    ];
    await setUser({overlayData: broken.map((fields, id) => Object.assign({...entry, id}, fields))});
    await renderPages({Main: HomeOverlay});
    expect(entries().map(({childElementCount}) => childElementCount)).toEqual([0, 0, 0]);
  });
});

test('the bottom banner is reported at each focus, opens its link although the report fails, and closes', async () => {
  const view = jest.spyOn(ApolloManager.getInstance(), 'viewBottomBanner2').mockRejectedValue(new Error('offline'));
  const tap = jest.spyOn(ApolloManager.getInstance(), 'tapBottomBanner').mockRejectedValue(new Error('offline'));
  await setUser({showingBottomBanner: banner(9)});
  await renderPages({Main: HomeOverlay, login: null});
  await act(async () => GLOBAL.navigator.navigate('login', {}));
  await goBack();
  expect([view.mock.calls, tracked('show_bottom_banner')]).toEqual([[[9], [9]], [{$element_id: 9}]]);

  fireEvent.click(screen.getByLabelText('底部横幅'));
  fireEvent.click(screen.getByLabelText('关闭横幅'));
  expect([tap.mock.calls, handleUrl.mock.calls]).toEqual([[[9]], [['link 9']]]);
  expect(screen.queryByLabelText('底部横幅')).toBeNull();
  await pass(0);
  expect([tracked('error'), tracked('warn')]).toEqual([[], []]);
});
