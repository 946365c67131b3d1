import {Update} from '../../../common/update';
import {platform} from '../../../common/platform';
import {APP_LAUNCH_COUNT, GRADE_MAP} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {EnvManager} from '#/managers/env/EnvManager';
import {DataDB} from '#/service/DataDB';
import {deviceIds} from '#/service/deviceIds';
import {store} from '#/state/DataStore';
import {decToHex} from '#/utils';

/** Identify the user, the app and the device. The server's answers depend on all of them. */
export const requestHeaders = (token: string) => ({
  Usertoken: token,
  AnonymousId: deviceIds.identify,
  distinct_id: deviceIds.distinct,
  lang: GLOBAL.interfaceLanguage,
  UserLang: GLOBAL.interfaceLanguage,
  AppLang: GLOBAL.shortLang,
  AppVersion: GLOBAL.appVersion,
  platform: platform.name,
  DevTimestamp: String(Math.round(EnvManager.getInstance().getAppTime() / 1000)),
  // In hours, positive east of Greenwich.
  TimezoneOffset: String(-new Date().getTimezoneOffset() / 60),
  DownloadChannel: decToHex(GLOBAL.downloadChannel),
  ResolutionMode: isHdMode() ? 'hd' : 'default',
  commonBundleVersion: String(Update.getCurrentCommonBundleVersion()),
  businessBundleVersion: String(Update.getCurrentBusinessBundleVersion()),
  appLaunchCount: String(Number(DataDB.getItem(APP_LAUNCH_COUNT))),
  my_client_log_id: Update.getClientLogId(),
  miniCourseTreeVersion: String(store.getState().miniCourse?.miniCourseTree?.version ?? ''),
});

/** Undefined for preschool (the first grade) until its step has been chosen. */
export function childGradeExtend() {
  const {grade_index = 0, grade_11_index} = store.getState().user;
  const gradeId = GRADE_MAP[grade_index];
  if (!gradeId || (grade_index === 0 && grade_11_index === undefined)) return undefined;
  return `${gradeId}_0_${grade_11_index ?? 0}`;
}
