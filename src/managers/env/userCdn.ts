import {isPlainObject} from 'es-toolkit';
import {settings} from '../../../common/settings';
import {tryWrite} from '../../../common/tryWrite';
import {Update} from '../../../common/update';
import {Config} from '#/common/Config';
import {CDN_OPTIONS, STORE_CDN_OPTION, STORE_USER, STORE_USER_CHANGED_CDN_OPTION} from '#/common/Constants';
import {ResType} from '#/data/Enumerations';
import type {UserState} from '#/data/types/store';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {UserData} from '#/service/UserData';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';

/** The reply can come before the analytics service has told the id; an earlier run has stored it. */
const deviceId = () => UserData.getIdentify() ?? LocalStorageHelper.deviceIdentify;

async function applyServerCdn(userCode: string | undefined, localOption: string | undefined) {
  const isSameUser = DataDB.userStamp();
  const {data} = await FunService.getInstance().getAppResource(ResType.one_time_config);
  if (!isSameUser()) return;
  const entries = [userCode, deviceId(), Update.getClientLogId()].map(key => data?.debug_user_list?.[key ?? '']);
  const setting = entries.find(isPlainObject)?.cdnSetting;
  if (typeof setting?.value !== 'string') return;

  const isOwnChoice = localOption !== 'default' && DataDB.getItem(STORE_USER_CHANGED_CDN_OPTION) === 'true';
  if (isOwnChoice && !setting.force) return;
  Config.CDN_URL = CDN_OPTIONS.find(({value}) => value === setting.value)?.url ?? settings.cdn.default;
  tryWrite(() => DataDB.setItem(STORE_CDN_OPTION, setting.value));
}

/**
 * Asks, without waiting, whether the server prescribes a CDN for this user or device. It runs before the store is
 * restored, so it reads the stored user record, and throws if that is unreadable.
 */
export function requestUserCdn(localOption: string | undefined) {
  const text = DataDB.getUserItem(STORE_USER);
  if (!text) return;
  const user: Partial<UserState> | null = JSON.parse(text);
  void logFailure('CDN override', () => applyServerCdn(user?.user_code, localOption));
}
