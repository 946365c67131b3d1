import {fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {camera} from '../../../host/libraries/viewShot';
import {GLOBAL} from '#/common/Global';
import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';
import {BadgeManager} from '#/managers/BadgeManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {WeChatService} from '#/service/WeChatService';
import {pass, passUntil, renderPages, setLanguage, setLayout} from '#/testing';
import {BadgeDetail} from '.';

const icon = {local: '', remote_url: ''};
const item = {badge_id: 1, badge_obtain_condition: '连续学习3天', resources: {badge_icon: [icon, icon]}};
jest.spyOn(BadgeManager.getInstance(), 'getBadgeItemResource').mockReturnValue(item as unknown as BadgeResourceItem);
const badge = (badge_id: number, badge_count: number): Partial<UserBadge> => ({
  badge_id,
  badge_count,
  badge_name: `徽章${badge_id}`,
  badge_progress: 1,
  badge_progress_cap: 3,
  first_acquire_time: badge_count && new Date(2024, 2, 5, 0, 30).getTime() / 1000,
});

const report = jest.spyOn(AnalyticsModule, 'share').mockImplementation();
const share = jest.spyOn(WeChatService.getInstance(), 'shareLocalImage').mockResolvedValue(undefined);
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

const open = (params: object) =>
  renderPages({Main: null, 'badge-detail': BadgeDetail}, [{name: 'badge-detail', params}]);

const press = async (label: string) => {
  fireEvent.click(screen.getByText(label));
  await passUntil(() => !document.querySelector('[data-testid=waiting]'));
  await pass(0);
};

/** Stands in for the browser's image loader; every picture loads. */
class Loader {
  naturalWidth = 330;
  naturalHeight = 528;
  onload?: (event: object) => void;
  set src(_address: string) {
    setTimeout(() => this.onload?.({}));
  }
}

beforeAll(() => void Object.assign(window, {Image: Loader}));
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setLanguage('zh');
  setLayout('portrait');
});

test.each([
  ['the picture', {weChat: true, network: 'wifi'}, true, '', undefined],
  ['nothing without a picture', {weChat: true, network: 'wifi'}, false, 'Capture_Failed', '保存失败'],
  ['nothing without WeChat', {weChat: false, network: 'wifi'}, true, 'Wechat_Not_Install', '没有安装微信'],
  ['nothing offline', {weChat: true, network: 'none'}, true, 'Wechat_Not_Install', '没有安装微信'],
] as const)('the poster sends %s', async (_, phone, canCapture, fail_reason, contentText) => {
  device.set(phone);
  GLOBAL.networkState = {isConnected: phone.network !== 'none', type: phone.network};
  camera.draw = async element => {
    if (!canCapture) throw new Error('No memory left');
    return new Blob([element.textContent!]);
  };
  await open({index: 1, badgeList: [badge(1, 0), badge(2, 1)]});
  await press('晒徽章');
  await press('朋友圈');
  expect(report.mock.calls).toMatchObject([[{is_success: !fail_reason, fail_reason, share_channel: 'wechat'}]]);
  expect([share.mock.calls.length, toast.mock.lastCall?.[0].contentText]).toEqual([fail_reason ? 0 : 1, contentText]);
});
