import {isPlainObject} from 'es-toolkit';
import {settings} from '../../../common/settings';
import {Update} from '../../../common/update';
import {Config} from '#/common/Config';
import {CDN_OPTIONS, STORE_CDN_OPTION, STORE_USER, STORE_USER_CHANGED_CDN_OPTION} from '#/common/Constants';
import {ResType} from '#/data/Enumerations';
import type {UserState} from '#/data/types/store';
import {DataDB} from '#/service/DataDB';
import {deviceIds} from '#/service/deviceIds';
import {FunService} from '#/service/FunService';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';

/** The analytics service may not have returned the id yet; an earlier run has stored it. */
const deviceId = () => deviceIds.identify ?? LocalStorageHelper.deviceIdentify;

async function applyServerCdn(localOption: string | undefined) {
  // The store is not restored yet, so the user code comes from the stored record.
  const text = DataDB.getUserItem(STORE_USER);
  if (!text) return;
  const user: Partial<UserState> | null = JSON.parse(text);

  const isSameUser = DataDB.userStamp();
  const {data} = await FunService.getInstance().getAppResource(ResType.one_time_config);
  if (!isSameUser()) return;
  const entries = [user?.user_code, deviceId(), Update.getClientLogId()].map(key => data?.debug_user_list?.[key ?? '']);
  const setting = entries.find(isPlainObject)?.cdnSetting;
  if (typeof setting?.value !== 'string') return;

  const isOwnChoice = localOption !== 'default' && DataDB.getItem(STORE_USER_CHANGED_CDN_OPTION) === 'true';
  if (isOwnChoice && !setting.force) return;
  Config.CDN_URL = CDN_OPTIONS.find(({value}) => value === setting.value)?.url ?? settings.cdn.default;
  DataDB.setItem(STORE_CDN_OPTION, setting.value);
}

/** Fetches, in the background, the CDN that the server prescribes for this user or device. A failure is only logged. */
export function requestUserCdn(localOption: string | undefined) {
  void logFailure('CDN override', () => applyServerCdn(localOption));
}
