import {act, fireEvent, screen, within} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {banners} from '../../../content/data/offers/banners';
import {GLOBAL} from '#/common/Global';
import {BannerPosition} from '#/data/DataType';
import type {UserBadge} from '#/data/types/badges';
import type {Banner} from '#/data/types/popup';
import {BadgeManager} from '#/managers/BadgeManager';
import {BannerManager} from '#/managers/BannerManager';
import {GiftRedeemManager} from '#/managers/GiftRedeemManager';
import {ShareManager} from '#/managers/ShareManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readLink} from '#/service/UrlNavigationService/grammar';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {pass, renderPages, resetUser, routeName, setLanguage, setLayout, setUser, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {MyPageContainer} from '.';

/** Analytics events of the taps since the last `takeReports`. */
let reported: unknown[] = [];
const takeReports = () => reported.splice(0);
jest.spyOn(AnalyticsModule, 'click').mockImplementation(name => void reported.push(name));
jest.spyOn(AnalyticsModule, 'clickEvent').mockImplementation(({eventName, eventDetail, extraDetail}) => {
  reported.push([eventName, eventDetail, ...Object.values(extraDetail ?? {})]);
});
const handleUrl = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
jest.spyOn(BannerManager.getInstance(), 'initBanners').mockResolvedValue(true);
jest.spyOn(GiftRedeemManager.getInstance(), 'checkIsShowEntry').mockResolvedValue(true);
jest.spyOn(GiftRedeemManager.getInstance(), 'checkIsShowHistoryEntry').mockResolvedValue(false);

const blank = {
  verify: null,
  Settings: null,
  Report: null,
  dialog: null,
  kids: null,
  login: null,
  register: null,
  MyMessage: null,
  CommonWeb: null,
  ContactUsWeb: null,
  'gift-redeem': null,
  'personal-badge': null,
};
async function open() {
  const shown = await renderPages({Main: null, MyTab: MyPageContainer, ...blank}, [{name: 'Main'}, {name: 'MyTab'}]);
  // In HD the content renders in the third step.
  for (const ms of [10, 10, 10]) await pass(ms);
  return shown;
}
const press = async (text: string) => {
  fireEvent.click(screen.getByText(text));
  await pass(1100);
};
const topRoute = () => GLOBAL.navigator.getCurrentRoute() as {name: string; params?: {callBack?: () => void}};
const leaveTop = () => act(async () => GLOBAL.navigator.goBack());
async function passGate() {
  const {callBack} = topRoute().params!;
  await leaveTop();
  await act(async () => callBack!());
}

const banner = (id: number, position: BannerPosition): Banner => ({id, image: '', url: `link ${id}`, position});
const offer = (...list: Banner[]) => act(async () => BannerManager.getInstance().setBanners(list));

beforeEach(async () => {
  jest.useFakeTimers();
  setLanguage('zh');
  setLayout('portrait');
  resetUser();
  // `resetUser` keeps it, because it belongs to the device.
  await setUser({lenovo_openid: ''});
  await offer();
  handleUrl.mockClear();
  delete GLOBAL.isVerify;
  LocalStorageHelper.finishedSettingsHint = false;
  reported = [];
});

test('settings and questionnaire are behind the parent gate, which is passed once per run of the app', async () => {
  await offer(banner(1, BannerPosition.Game), banner(1008, BannerPosition.Questionnaire));
  await open();
  await press('设置');
  expect(topRoute()).toMatchObject({name: 'verify', params: {isLandScape: false, entryPoint: 'Settings'}});
  await leaveTop();
  expect([routeName(), takeReports(), LocalStorageHelper.finishedSettingsHint]).toEqual(['MyTab', ['Settings'], false]);

  await press('家长问卷');
  expect(topRoute()).toMatchObject({name: 'verify', params: {entryPoint: 'my'}});
  GLOBAL.isVerify = true;
  await passGate();
  expect(handleUrl.mock.calls).toEqual([['link 1008']]);
  expect(screen.queryByText('家长问卷')).toBeNull();
  expect(takeReports()).toEqual(['Questionnaire', ['Verify_Pass', 'My', 'Questionnaire']]);

  await press('设置');
  expect([stack(), LocalStorageHelper.finishedSettingsHint]).toEqual([['Main', 'MyTab', 'Settings'], true]);
});

test.each([
  ['zh', {is_binding_fuwuhao: true, is_follow_fuwuhao: true}, 'Report'],
  ['zh', {is_binding_fuwuhao: true, is_follow_fuwuhao: false}, 'dialog'],
  ['zh', {is_binding_fuwuhao: false, is_follow_fuwuhao: true}, 'dialog'],
  ['en', {is_binding_fuwuhao: false, is_follow_fuwuhao: false}, 'Report'],
] as const)('in the %s build, %j leads to %s', async (build, flags, route) => {
  setLanguage(build);
  await setUser(flags);
  await open();
  await press(build === 'zh' ? '学习报告' : 'My reports');
  expect([routeName(), takeReports().length]).toEqual([route, route === 'dialog' ? 2 : 1]);
});

test('the header shows the kid, and after a sign-out the login button', async () => {
  const badge = (badge_id: number, first_acquire_time: number) =>
    ({badge_id, first_acquire_time, badge_count: Number(first_acquire_time > 0), badge_claimed: 1}) as UserBadge;
  const drawn = jest.spyOn(BadgeManager.getInstance(), 'getBadgeIconUrl');
  const user_all_badges = [badge(1, 50), badge(2, 0), badge(3, 90), badge(4, 10), badge(5, 70), badge(6, 20)];
  await setUser({is_registered_user: true, lenovo_openid: '7', user_name: '明明', curCoins: 128, user_all_badges});
  await open();
  expect([...new Set(drawn.mock.calls.flat())]).toEqual([3, 5, 1]);
  expect(within(screen.getByLabelText('我的徽章 5')).getByText('5')).toBeTruthy();
  screen.getByText('128');
  await press('明明');
  expect([routeName(), takeReports()]).toEqual(['kids', ['kids']]);
  await leaveTop();

  await setUser({is_registered_user: false, lenovo_openid: '', user_name: '', curCoins: 0, user_all_badges: []});
  expect([screen.queryByText('明明'), screen.queryByText('128'), screen.queryByLabelText(/我的徽章/)]).toEqual(
    Array(3).fill(null),
  );
  await press('一键登录');
  expect([routeName(), takeReports()]).toEqual(['login', [['Register_Entry', 'My_Page']]]);
  await leaveTop();
  await setUser({lenovo_openid: '7'});
  screen.getByText('绑定手机号码');
});

test('an invitation is the configured poster, or in English a text with the link to the store', async () => {
  const share = jest.spyOn(ShareManager.getInstance(), 'share').mockResolvedValue();
  const {unmount} = await open();
  await press('邀请好友');
  expect(share.mock.calls).toMatchObject([['my_friend', {nickname: ''}, {problemSets: 0}]]);
  unmount();

  setLanguage('en');
  await open();
  await press('Invite friends');
  const sheet = within(await screen.findByRole('alertdialog'));
  act(() => sheet.getByText('Share', {selector: 'button'}).click());
  expect(device.log.at(-1)).toMatch(/^shares: .*kids.*! https:\/\/store/);
  expect(takeReports()).toEqual(Array(2).fill(['ShareBtn', 'InviteFriends']));
});

test('in HD the first buttons fill the pane, and the others stay selected while their page is open', async () => {
  setLayout('HD');
  setLanguage('en');
  await open();
  // The messages have tabs of their own.
  const column = within(screen.getAllByRole('tablist')[0]!);
  const chosen = () => column.getAllByRole('tab', {selected: true}).map(({textContent}) => textContent);
  expect([chosen(), screen.queryByText('Log in')]).toEqual([['Account'], expect.anything()]);
  await press('Messages');
  expect([chosen(), screen.queryByText('Log in')]).toEqual([['Messages'], null]);

  await press('Invitation gifts');
  expect([chosen(), handleUrl.mock.calls.splice(0)]).toEqual([['Invitation gifts'], [['', 'hd']]]);
  await offer(banner(27, BannerPosition.HdInvite), banner(28, BannerPosition.HdInvite));
  await press('Invitation gifts');
  expect(handleUrl.mock.calls).toEqual([['link 28', 'hd']]);

  await press('Contact us');
  expect(topRoute()).toMatchObject({name: 'CommonWeb', params: {title: '', isLandscape: true}});
  await leaveTop();
  expect(chosen()).toEqual(['Messages']);
  expect(takeReports()).toEqual([['Banner', '28'], ['Banner', '28'], 'Contact_us']);
});

test('the links of the rows that the server sends can be parsed', () => {
  const pagesOf = (build: 'zh' | 'en') =>
    (banners(build).common?.banners ?? [])
      .filter(({position}) => position !== BannerPosition.Game)
      .map(({id, url}) => [id, readLink(url)]);
  const page = (name: string) => expect.objectContaining({params: expect.objectContaining({page: name})});
  expect(pagesOf('zh')).toEqual([
    [1008, page('CommonWeb')],
    [28, page('CommonWeb')],
  ]);
  expect(pagesOf('en')).toEqual([
    [1008, page('UserResearch')],
    [28, page('CommonWeb')],
  ]);
});
