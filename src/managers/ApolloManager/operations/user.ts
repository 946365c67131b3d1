import type {
  ChildLevelRecommend,
  ExpGroup,
  UserBasicInfo,
  UserConfig,
  UserInfoChange,
  WhiteListStatus,
} from '#/data/types/account';
import type {GamePrivateData} from '#/data/types/game';
import type {WireProblemSetLog} from '#/data/types/practice';
import type {AppResource} from '#/data/types/resources';
import type {Received} from '#/data/types/web';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import type {ApolloManager} from '../index';
import {data, field, nothing, optionalField, orEmpty, result, send} from './request';

interface InitUserData {
  userData: {data: Record<string, GamePrivateData>};
  practiceLog: {current_sync_time: number; ps_logs: WireProblemSetLog[]};
}

export const user = {
  /** Records of games, and the practice logs since the given time of the server. */
  getInitUserData: (gameKeyList: string[], last_sync_time = 0) =>
    result<InitUserData>(
      `query InitUserData($gameKeyList: [String]!, $last_sync_time: Int!) {
        userData(game_key_list: $gameKeyList) {data}
        practiceLog(last_sync_time: $last_sync_time) {current_sync_time ps_logs}
      }`,
      {gameKeyList, last_sync_time},
    ),

  getUserBasicInfo: () =>
    optionalField<Received<UserBasicInfo>>(`{
      userInfo {
        nickname headimgurl child_grade semester_id is_finish_guide doduva_id age level
        is_parent_end_user is_binding_fuwuhao is_follow_fuwuhao subid
      }
    }`),

  getUserConfig: () =>
    field<UserConfig>(`{
      userConfig {
        eye_care_time eye_care_time_update_timestamp game_daily_limit_time game_daily_limit_time_update_timestamp
      }
    }`),

  setUserConfig: (
    eye_care_time: number,
    eye_care_time_update_timestamp: number,
    game_daily_limit_time: number,
    game_daily_limit_time_update_timestamp: number,
  ) =>
    nothing(
      `mutation setUserConfig(
        $eye_care_time: Int, $eye_care_time_update_timestamp: BigInt
        $game_daily_limit_time: Int, $game_daily_limit_time_update_timestamp: BigInt
      ) {
        setUserConfig(
          eye_care_time: $eye_care_time, eye_care_time_update_timestamp: $eye_care_time_update_timestamp
          game_daily_limit_time: $game_daily_limit_time
          game_daily_limit_time_update_timestamp: $game_daily_limit_time_update_timestamp
        ) {status}
      }`,
      {
        eye_care_time,
        eye_care_time_update_timestamp,
        game_daily_limit_time,
        game_daily_limit_time_update_timestamp,
      },
    ),

  setUserInfo: (change: UserInfoChange) =>
    data<{setUserInfo: {status: boolean}}>(
      `mutation setUserInfo(
        $age: Int, $headimgurl: String, $level: Int, $is_finish_guide: Boolean
        $nickname: String, $kidId: Int, $child_grade: Int, $semester_id: String
      ) {
        setUserInfo(
          age: $age, headimgurl: $headimgurl, level: $level, is_finish_guide: $is_finish_guide
          nickname: $nickname, update_subid: $kidId, child_grade: $child_grade, semester_id: $semester_id
        ) {status}
      }`,
      {...change},
    ),

  whiteListStatus: () =>
    data<{whiteListStatus: WhiteListStatus}>(
      '{whiteListStatus {is_level_unlock is_home_level_unlock is_demo_unlock demo_unlocked_level_id}}',
    ),

  childLevelRecommend: () => field<{config: ChildLevelRecommend | null}>('{childLevelRecommend {config}}'),

  getUserExpGroup: (anonymous_id?: string, location: string | null = null) =>
    data<{userGroup: ExpGroup[]}>(
      `query userGroup($anonymous_id: String, $location: String) {
        userGroup(anonymous_id: $anonymous_id, location: $location) {exp_name group log_name}
      }`,
      {anonymous_id, location},
    ),

  userSettingInfo: () =>
    orEmpty(result<{userSettingInfo: {default_child_grade: number | null}}>('{userSettingInfo {default_child_grade}}')),

  getAppResource: (keys: readonly (keyof AppResource)[]) =>
    orEmpty(result<{appResource: AppResource}>(`{appResource {${keys.join(' ')}}}`)),
};

export async function whiteListStatus(this: ApolloManager) {
  const isSameUser = DataDB.userStamp();
  const reply = await send(this, user.whiteListStatus());
  const status = reply?.whiteListStatus;
  if (status && isSameUser()) {
    const openUnitTest = !(status.is_level_unlock && status.is_home_level_unlock);
    store.dispatch(updateUser({whiteListStatus: status, openUnitTest}));
  }
  return reply;
}

/** Saves the recommendation in the app's settings. */
export async function childLevelRecommend(this: ApolloManager) {
  const recommended = await send(this, user.childLevelRecommend());
  if (recommended?.config) LocalStorageHelper.childLevelRecommend = recommended.config;
}

export async function getUserExpGroup(this: ApolloManager, {location}: {location?: string} = {}) {
  return send(this, user.getUserExpGroup(await AnalyticsModule.getAnonymousId(), location));
}
