import {isUndefined, omitBy} from 'es-toolkit';
import {platform} from '../../../common/platform';
import {Update} from '../../../common/update';
import {APP_LAUNCH_COUNT} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {EnvManager} from '#/managers/env/EnvManager';
import {DataDB} from '#/service/DataDB';
import {deviceIds} from '#/service/deviceIds';
import {store} from '#/state/DataStore';

/** Hours east of Greenwich at the start of the app. A later change of the time zone has no effect. */
const timezone_offset = -new Date().getTimezoneOffset() / 60;

const commonFields = () => ({
  lang: GLOBAL.lang,
  user_lang: GLOBAL.interfaceLanguage,
  app_lang: GLOBAL.shortLang,
  app_version: GLOBAL.appVersion,
  platform: platform.name,
  timezone_offset,
  DevTimestamp: Math.round(EnvManager.getInstance().getAppTime() / 1000),
  anonymous_id: deviceIds.identify,
  distinct_id: deviceIds.distinct,
  download_channel: GLOBAL.downloadChannel,
  ResolutionMode: isHdMode() ? 'hd' : 'default',
  commonBundleVersion: Update.getCurrentCommonBundleVersion(),
  businessBundleVersion: Update.getCurrentBusinessBundleVersion(),
  miniCourseTreeVersion: store.getState().miniCourse?.miniCourseTree?.version ?? '',
  appLaunchCount: Number(DataDB.getItem(APP_LAUNCH_COUNT)),
  my_client_log_id: Update.getClientLogId(),
});

/** The caller's fields override the common ones, unless they are undefined. */
export const withCommonFields = (fields: object) => ({...commonFields(), ...omitBy({...fields}, isUndefined)});
