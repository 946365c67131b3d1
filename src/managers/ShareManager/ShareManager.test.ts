import blob from 'react-native-blob-util';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {createComponentForStaticNavigation} from '@react-navigation/native';
import {act} from '@testing-library/react';
import {settings} from '../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {STORE_SHARE_CONFIG_DATA} from '#/common/StorageKeys';
import {GameType} from '#/data/DataType';
import {ShareChannelType, ShareConfigKey} from '#/data/Enumerations';
import type {ShareConfig, ShareEntry, ShareExtInfo} from '#/data/types/sharing';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {connectBackend, renderPages, setLanguage, signInGuest} from '#/testing';
import {ShareManager, type PosterViews, type ShareSheet} from '.';

const manager = ShareManager.getInstance();
const {WECHAT, QQ, ALBUM} = ShareChannelType;
const {GAME, MY_FRIEND, ACTIVITY, STUDY_REPORT} = ShareConfigKey;

/** Records the values that the sheet gets. */
function sheetOf(filled: Record<string, unknown> = {}) {
  const keep = (name: string) => (value: unknown) => {
    filled[name] = value;
    return sheet;
  };
  const sheet = {
    viewShotCallback: keep('picture'),
    setExtInfo: keep('extInfo'),
    setPosterView: keep('poster'),
    setShareConfigKey: keep('key'),
    setIsShowPreview: keep('isPreviewed'),
    setShareChannels: keep('channels'),
    show: () => void (filled.isShown = true),
  } as ShareSheet;
  return {sheet, filled};
}

async function share(config: ShareConfig, key: ShareConfigKey, extInfo?: ShareExtInfo) {
  const {sheet, filled} = sheetOf();
  manager.viewRef = sheet;
  manager.updateConfig({timestamp: 1, config});
  await manager.share(key, {...StoreManager.getInstance().getUserInfo(), subid: 5, nickname: 'Mia'}, extInfo);
  return filled as {
    isShown?: true;
    poster?: {props: {data: {uri: string}}};
    channels: (typeof entry)['channel'];
    extInfo: ShareExtInfo;
    isPreviewed: boolean;
  };
}
const entry: ShareEntry = {channel: [{channel_type: WECHAT, url: 'https://a.test/?c=1'}]};

let address: string;
beforeAll(async () => {
  setLanguage('zh');
  address = await connectBackend();
  await signInGuest();
  manager.posterViews = {
    invite: () => null,
    challenge: () => null,
    game: () => null,
    problemSet: () => null,
    oralCalc: () => null,
  } satisfies PosterViews;
});

test('the configuration is the stored one, else the shipped one, until the server answers', async () => {
  const entries = () => Object.keys(manager.shareConfig ?? {}).length;
  const read = jest.spyOn(blob.fs, 'readFile');
  DataDB.setItem(STORE_SHARE_CONFIG_DATA, '{"config": {"game":');
  await admin('next', {match: 'get_share_data', http: 500});
  await manager.init();
  await finishIo();
  expect([entries(), manager.shareConfigVersion]).toEqual([11, 0]);

  manager.updateConfig({timestamp: 3, config: {game: {default: entry}}});
  const reply = holdReply('get_share_data');
  read.mockClear();
  await manager.init();
  expect([entries(), manager.shareConfigVersion, read.mock.calls.length]).toEqual([1, 3, 0]);
  reply.release();
  await finishIo();
  expect(entries()).toBe(11);
  expect(manager.findConfigList(MY_FRIEND)?.url).toBe(`${address}/https-web/s?c=1`);
});

test("an entry of the game's mode overrides the game's and the default one, without changing them", () => {
  const of = (name: string): ShareEntry => ({...entry, image: name, landing_title: name});
  const config = {game: {default: of('any'), nim: of('nim'), 'nim.2': {...of('mode'), landing_title: ''}}};
  manager.updateConfig({timestamp: 1, config});
  const find = (gameKey?: string, gameId?: string) => {
    const {image, landing_title, url} = manager.findConfigList(GAME, gameKey, gameId) ?? {};
    return [image, landing_title, url];
  };
  const {url} = entry.channel[0]!;
  expect(find('nim', 'nim.2')).toEqual(['mode', 'nim', url]);
  expect(find('other', 'nim.2')).toEqual(['mode', 'any', url]);
  expect(find('nim', 'nim.1')).toEqual(['nim', 'nim', url]);
  expect(find('other')).toEqual(['any', 'any', url]);
  expect(manager.findConfigList(ACTIVITY)).toBeUndefined();
  manager.updateConfig({timestamp: 1, config: {game: {default: {channel: []}, nim: entry}}});
  expect(manager.findConfigList(GAME, 'nim')).toBeUndefined();
});

test('a channel can use the texts of the one before it, but never the user token', async () => {
  const channel = [
    {channel_type: WECHAT, title: '${userInfo.nickname}${userInfo.openid}', subtitle: '${extInfo.subtitle}', url: ''},
    {channel_type: 'fax' as typeof QQ, title: 'dropped'},
    null as never,
    {channel_type: QQ, title: '${extInfo.shareTitle}+', subtitle: '${extInfo.subtitle}', url: 'https://b.test/?d=2'},
    {channel_type: ALBUM, title: null as never, icon: null as never, url: null as never},
  ];
  const config = {activity: {default: {...entry, channel, is_all_link: true, is_preview: true}}};
  config.activity.default.channel[0]!.url = 'https://a.test/?c=${extInfo.gameKey}';
  const extInfo = {gameKey: 'nim', gameType: GameType.PROGRESS, score: 85, subtitle: 'own'};
  const {channels, isPreviewed, poster} = await share(config, ACTIVITY, extInfo);
  expect(channels.map(({title, subtitle, url}) => [title, subtitle, url])).toEqual([
    ['Mia', 'own', 'https://a.test/?c=nim&subid=5'],
    ['Mia+', '完成进度 85%', 'https://b.test/?d=2&subid=5'],
    ['', '', 'https://a.test/?c=nim&subid=5'],
  ]);
  expect([isPreviewed, poster, extInfo.subtitle]).toEqual([false, undefined, 'own']);
});

test.each([
  ['screen', () => GLOBAL.navigator.navigate('Settings')],
  ['tab', () => GLOBAL.navigator.navigate('Main', {screen: 'Explore'})],
])('a sheet whose study data come late does not open over the next %s', async (_, leave) => {
  const Tabs = createBottomTabNavigator({screens: {Home: () => null, Explore: () => null}});
  await renderPages({Main: createComponentForStaticNavigation(Tabs), Settings: null});
  const reply = holdReply('recentStudyData');
  const shared = share({activity: {default: entry}}, ACTIVITY);
  await reply.asked;
  await act(async () => leave());
  reply.release();
  expect((await shared).isShown).toBeUndefined();
});

test('two presses in a row open the sheet once, so that it does not reopen after it was closed', async () => {
  const {sheet} = sheetOf();
  manager.viewRef = sheet;
  const show = jest.spyOn(sheet, 'show');
  manager.updateConfig({timestamp: 1, config: {activity: {default: entry}}});
  const press = () => manager.share(ACTIVITY, StoreManager.getInstance().getUserInfo());
  await Promise.all([press(), press()]);
  expect(show).toHaveBeenCalledTimes(1);
});

test("a game's poster is drawn by a web page, which gets all data in its address", async () => {
  const config = {
    game: {default: {...entry, is_all_link: true, landing_title: '${extInfo.label}', landing_image: 'g'}},
  };
  const study = jest.spyOn(ApolloManager.getInstance(), 'getRecentStudyData');
  const [game, fun_practice] = [
    {count: 2, avg: 1},
    {count: 3, avg: 4},
  ];
  study.mockResolvedValue({recentStudyData: {__typename: 'StudyData', game, fun_practice}} as never);
  const extInfo = {label: 'Tom & Ann #1, 100%', gameKey: 'nim', chapter: 2, isLandscape: true};
  const {poster, channels} = await share(config, GAME, extInfo);
  const {uri} = poster!.props.data;
  expect(uri).toContain(
    `${settings.web}h5/landing/game/index.html?subtype=2&type=messageshare&des=0&headImage=http%3A`,
  );
  expect(uri).toContain(
    '&title=Tom %26 Ann %231, 100%&subtitle=&image=g&gamekey=nim&chapter=2&description=&is_landscape=true',
  );
  expect(JSON.parse(new URL(uri).searchParams.get('report')!)).toEqual([
    ['游戏', game],
    ['同步练', fun_practice],
  ]);
  expect(uri).not.toContain(StoreManager.getInstance().getUserToken());
  expect(channels).toMatchObject([{subtype: 2}]);

  // Earlier app versions have no poster.
  GLOBAL.appVersion = '6.2.0';
  study.mockResolvedValue({recentStudyData: null} as never);
  expect((await share(config, GAME, extInfo)).poster).toBeUndefined();

  study.mockRejectedValue(new Error('no network'));
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  expect((await share(config, GAME, extInfo)).isShown).toBeUndefined();
  expect(toast.mock.lastCall).toMatchObject([{contentText: '网络异常，请重试'}]);
});

test('the learning report hands its picture over before the sheet opens', async () => {
  const {sheet, filled} = sheetOf();
  manager.viewRef = sheet;
  manager.updateConfig({timestamp: 1, config: {}});
  manager.shareSectionReport(StoreManager.getInstance().getUserInfo(), {viewShotSrc: '/report.png'});
  expect(filled).toEqual({picture: '/report.png'});
  expect(manager.findConfigList(STUDY_REPORT)).toBeUndefined();
});
