import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {BadgeType} from '#/data/Enumerations';
import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';
import {BadgeManager} from '#/managers/BadgeManager';
import {BadgeDetail} from '#/pages/badge-detail';
import {DialogScreen} from '#/pages/dialog/DialogScreen';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {goBack, pass, renderPages, resetUser, routeName, setLayout} from '#/testing';
import {PersonalBadge} from '.';

const badge = (badge_id: number, badge_claimed: 0 | 1): UserBadge => ({
  badge_id,
  badge_name: `徽章${badge_id}`,
  badge_claimed,
  badge_count: 1,
  badge_expired: 0,
  badge_progress: 1,
  badge_progress_cap: 1,
  poped: 0,
});
const item = (badge_id: number) =>
  ({badge_id, badge_type: BadgeType.Achievement, badge_group_id: 1, badge_series_name: '坚持'}) as BadgeResourceItem;

const claim = jest.spyOn(BadgeManager.getInstance(), 'updateBadgeItem').mockResolvedValue();
const claimed = () => claim.mock.calls.flat();
jest.spyOn(BadgeManager.getInstance(), 'getBadgeItemResource').mockImplementation(item);
const track = jest.spyOn(AnalyticsModule, 'track').mockImplementation();
const click = jest.spyOn(AnalyticsModule, 'clickEvent').mockImplementation();

const keep = (...badges: UserBadge[]) => act(async () => void store.dispatch(updateUser({user_all_badges: badges})));
const press = async (label: string) => {
  fireEvent.click(screen.getByRole('button', {name: label}));
  await pass(1500);
};
async function open() {
  const pages = {Main: null, 'personal-badge': PersonalBadge, 'badge-detail': BadgeDetail, dialog: DialogScreen};
  const shown = await renderPages(pages, [{name: 'Main'}, {name: 'personal-badge'}]);
  // In HD the content renders in the third step.
  for (const ms of [10, 10, 1500]) await pass(ms);
  return shown;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  resetUser();
  setLayout('portrait');
  device.set({network: 'wifi'});
});

test('each award is offered once per visit to the page, even if its claim fails', async () => {
  await keep(badge(1, 1), badge(2, 0), badge(3, 0), badge(4, 0));
  const {unmount} = await open();
  expect([routeName(), claimed()]).toEqual(['dialog', [2]]);
  await press('解锁徽章');
  await press('下一枚');
  expect(claimed()).toEqual([2, 3]);
  await goBack();
  await pass(1500);
  expect([routeName(), claimed()]).toEqual(['dialog', [2, 3, 4]]);
  await press('关闭');
  expect([routeName(), claimed()]).toEqual(['personal-badge', [2, 3, 4]]);
  unmount();

  await open();
  expect(claimed()).toEqual([2, 3, 4, 2]);
});

test('offline, the page shows the stored badges and offers no awards', async () => {
  device.set({network: 'none'});
  await keep(badge(2, 0));
  await open();
  expect([routeName(), screen.getAllByText('徽章2').length]).toEqual(['personal-badge', 2]);
});

test('in HD the arrows turn the badges and end at the last one; each turn is reported once', async () => {
  setLayout('HD');
  await keep(badge(1, 1), badge(2, 1));
  await open();
  for (const arrow of ['上一枚', '下一枚', '下一枚', '上一枚']) await press(arrow);
  const swiped = track.mock.calls.flatMap(([name, fields]) =>
    name === 'swipe_left_badges' ? [fields?.$element_content] : [],
  );
  expect(swiped).toEqual(['徽章2', '徽章1']);
  expect(click).toHaveBeenCalledTimes(4);
});
