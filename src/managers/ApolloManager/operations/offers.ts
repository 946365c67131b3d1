import type {UserBadge} from '#/data/types/badges';
import type {CampaignRecord, SeasonalLeaderboard} from '#/data/types/challenges';
import type {DressItem} from '#/data/types/dressUp';
import type {Banner, BottomBanner, MarketingEntry, PopupRecord} from '#/data/types/popup';
import {StoreManager} from '#/managers/StoreManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {forSameUser} from './notices';
import {data, field, inline, orEmpty, orErrorCode, orErrors, result} from './request';

type Status = {status: boolean};

interface Task {
  task_name: string;
  title: string;
  description: string;
  status: number;
}

interface TaskCenter {
  special_task: (Task & {label: string})[];
  begin_task: (Task & {coins: number})[];
  daily_task: (Task & {coins: number})[];
}

interface GiftOrder {
  goods_no: string;
  goods_name: string;
  transaction_id: string;
  receiver_name: string;
  receiver_mobile: string;
  receiver_address: string;
  logistics_no: string;
  status: number;
}

const popup = 'id image popup_type popup_priority extra';
const task = 'task_name title description status';
const rank = 'rank score nickname headimgurl like_count is_liked interest_type';

export const offers = {
  // ───── Popups and banners ─────

  getSpecifiedPopup: (popup_id: number) =>
    orErrorCode(data<{specifiedPopup: PopupRecord}>(`{specifiedPopup(${inline({popup_id})}) {${popup}}}`)),

  getPopupList: () => field<PopupRecord[]>(`{popupList {${popup}}}`),

  getBannerList: () => orErrorCode(data<{bannerList: Banner[]}>('{bannerList {id image banner_type url position}}')),

  bottomBanner2: () => orEmpty(result<{bottomBanner2: BottomBanner[]}>('{bottomBanner2 {id image url}}')),

  marketingAppEntry: () =>
    orEmpty(result<{marketingAppEntry: {data: MarketingEntry[] | null}}>('{marketingAppEntry {data}}')),

  viewBottomBanner2: (id: number) =>
    data<{viewBottomBanner2: Status}>('mutation viewBottomBanner2($id: Int) {viewBottomBanner2(id: $id) {status}}', {
      id,
    }),

  tapBottomBanner: (id: number) =>
    data<{tapBottomBanner: Status}>('mutation tapBottomBanner($id: Int) {tapBottomBanner(id: $id) {status}}', {id}),

  showEncouragePopup: () => orErrors(field<{value: number}>('{showEncouragePopup {value}}')),

  setEncouragePopup: (value: number) =>
    field<Status>('mutation setShowEncouragePopup($value: Int!) {setShowEncouragePopup(value: $value) {status}}', {
      value,
    }),

  // ───── Outfits, furniture, tasks, gifts, badges ─────

  getDressList: () =>
    orErrorCode(
      data<{dressList: DressItem[]}>(
        '{dressList {id cost state type part is_alerted available_user acquired_method acquired_timestamp}}',
      ),
    ),

  /** Only the state "ok" means that it was bought. */
  buyDress: (dress_id: number) =>
    orErrorCode(data<{buyDress: {state: string}}>(`mutation {buyDress(${inline({dress_id})}) {state}}`)),

  setDressAlerted: (id_list: number[]) =>
    field<{state: string}>('mutation setDressAlerted($id_list: [Int!]!) {setDressAlerted(id_list: $id_list) {state}}', {
      id_list,
    }),

  setFurnitureAlerted: (id_list: number[]) =>
    field<{status: number}>(
      'mutation setFurnitureAlerted($id_list: [Int!]!) {setFurnitureAlerted(id_list: $id_list) {status}}',
      {id_list},
    ),

  useFurniture: (id_list: number[]) =>
    field<{status: number}>(
      'mutation UseFurniture($id_list: [Int!]!) {useFurniture(id_list: $id_list) {status message}}',
      {id_list},
    ),

  getTasks: () =>
    orErrorCode(
      data<{taskCenter: TaskCenter}>(
        `{taskCenter {special_task {${task} label} begin_task {${task} coins} daily_task {${task} coins}}}`,
      ),
    ),

  receiveTaskReward: (task_name: string) =>
    orErrorCode(
      data<{receiveTaskReward: {coins: number}}>(`mutation {receiveTaskReward(${inline({task_name})}) {coins}}`),
    ),

  /** The first order lights the red dot of the number-sense card. */
  giftList: () => ({
    ...forSameUser(
      data<{myTabGiftList: {gift_list: GiftOrder[] | null}}>(`mutation {
        myTabGiftList {
          gift_list {goods_no goods_name transaction_id receiver_name receiver_mobile receiver_address logistics_no status}
        }
      }`),
      reply => {
        if (reply?.myTabGiftList?.gift_list?.length && StoreManager.getInstance().getNumberSenseCardRedDot() === null) {
          store.dispatch(updateUser({showNumberSenseRedDot: true}));
        }
      },
    ),
    recover: () => ({myTabGiftList: {gift_list: []}}),
  }),

  userGetAllBadges: () =>
    data<{userGetAllBadges: UserBadge[]}>(`{
      userGetAllBadges {
        badge_id badge_claimed badge_name first_acquire_time last_acquire_time badge_count badge_expired
        badge_progress badge_progress_cap poped expire_at
      }
    }`),

  badgeClaim: (badge_id: number) =>
    data<{badgeClaim: Status}>('mutation badgeClaim($badge_id: Int) {badgeClaim(badge_id: $badge_id) {status}}', {
      badge_id,
    }),

  setBadgePoped: (badge_id: number) =>
    data<{setBadgePoped: Status}>(
      'mutation setBadgePoped($badge_id: Int) {setBadgePoped(badge_id: $badge_id) {status}}',
      {badge_id},
    ),

  // ───── The seasonal coin challenge ─────

  marketingChallengeLeaderboard: (challenge_id: string) =>
    data<{marketingChallengeLeaderboard: SeasonalLeaderboard}>(
      `query marketingChallengeLeaderboard($challenge_id: String) {
        marketingChallengeLeaderboard(challenge_id: $challenge_id) {
          leaderboard {user_code ${rank}}
          user_rank {user_code head_score back_score ${rank}}
          current_time challenge_start_time challenge_end_time reward_end_time user_count
        }
      }`,
      {challenge_id},
    ),

  /** `status` is whether the entry is liked now. */
  marketingChallengeToggleLike: (challenge_id: string, user_code: string) =>
    data<{marketingChallengeToggleLike: Status}>(
      `mutation marketingChallengeToggleLike($challenge_id: String, $user_code: String) {
        marketingChallengeToggleLike(challenge_id: $challenge_id, user_code: $user_code) {status}
      }`,
      {challenge_id, user_code},
    ),

  campaignItem: (campaign_name: string) =>
    data<{campaignItem: CampaignRecord}>(
      `query campaignItem($campaign_name: String) {
        campaignItem(campaign_name: $campaign_name) {respawn ticket share signin reward achievement}
      }`,
      {campaign_name},
    ),

  setCampaignItem: (campaign_name: string, action: string, action_id?: number) =>
    data<{setCampaignItem: Status}>(
      `mutation setCampaignItem($campaign_name: String, $action: String, $action_id: Int) {
        setCampaignItem(campaign_name: $campaign_name, action: $action, action_id: $action_id) {status}
      }`,
      {campaign_name, action, action_id},
    ),
};
