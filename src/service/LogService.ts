import {AppState, type ErrorUtils} from 'react-native';
import blob from 'react-native-blob-util';
import {delay, isPlainObject} from 'es-toolkit';
import {CrashReportModule} from '../../modules/CrashReportModule';
import {ExceptionModule} from '../../modules/ExceptionModule';
import {XlogModule} from '../../modules/XlogModule';
import {askPhone} from '../../common/askPhone';
import {listenToHost} from '../../common/listenToHost';
import {Update} from '../../common/update';
import {APP_ACTIVE_TIMESTAMP, STORE_CRASHED_STATUS} from '#/common/StorageKeys';
import {ResType} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {deviceIds} from '#/service/deviceIds';
import {FunService} from '#/service/FunService';
import type {DebugUser} from '#/service/FunService/AppResources';
import {store} from '#/state/DataStore';
import {getLogFilePath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {Log, prettyErrorStr} from '#/utils/LogUtils';
import {maskSecrets} from '#/utils/maskSecrets';
import {trackRejections} from '#/utils/trackRejections';

/** In ms: a restart within this time counts as a kill. */
const RESTART_GAP = 30_000;
const BEAT = 1000;
/** In ms: wait for the debug switches from the server. */
const SWITCHES_TIMEOUT = 20_000;

const FILE_PREFIX = 'ZavazEdev';

/** Writes pending lines to the phone's log files. */
export const xlog = {
  async appenderFlush(synchronous: boolean) {
    await askPhone(() => XlogModule?.appenderFlush?.(synchronous));
  },
};

const noteCrash = (hasCrashed: boolean) => DataDB.setItem(STORE_CRASHED_STATUS, hasCrashed);

const reportError = (error: unknown) => {
  const {name, message, stack} = error instanceof Error ? error : new Error(String(error));
  void askPhone(() => CrashReportModule?.captureError?.(maskSecrets({name, message, stack})));
};

const titleOf = (error: unknown) => (error instanceof Error ? error.name : undefined);

function listenToFailures() {
  const {ErrorUtils: errors}: {ErrorUtils?: ErrorUtils} = globalThis as object;
  const formerHandler = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error: unknown, isFatal = false) => {
    Log.e(prettyErrorStr(titleOf(error), error, isFatal));
    reportError(error);
    if (!isFatal) return;
    // The former handler may end the app.
    noteCrash(true);
    formerHandler?.(error, isFatal);
  });

  listenToHost('ExceptionModule', 'NativeCrash', (text: string) => {
    Log.e(text);
    noteCrash(true);
  });
  ExceptionModule?.setNativeHandler?.({forceQuit: false, keepsPlatformHandler: true});

  trackRejections((id, error) => {
    Log.e(prettyErrorStr(`Possible Unhandled Promise Rejection (id: ${id})`, error));
    reportError(error);
  });
}

/** Reports if the last run was killed: only then is its timestamp this recent. Then keeps it up to date. */
function startHeartbeat() {
  const gap = Date.now() - Number(DataDB.getItem(APP_ACTIVE_TIMESTAMP));
  if (gap < RESTART_GAP) AnalyticsModule.trackDebug(`Kill and restart : ${gap}`);
  setInterval(() => DataDB.setItem(APP_ACTIVE_TIMESTAMP, Date.now()), BEAT);
}

function listenToMemory() {
  AppState.addEventListener('memoryWarning', state => {
    Log.d('The memory runs low : ', state);
    const {gc}: {gc?: () => void} = globalThis as object;
    if (gc) gc();
    else Log.d('The script engine offers no garbage collection');
  });
}

/** Makes the app's failures visible to its developers: log files, crash reports, and the upload after a crash. */
export class LogService {
  /** What the server has switched on for this user or device. */
  static debugSwitchInfo: DebugUser = {};

  static checkSwitchDebug = (name: string) => Boolean(LogService.debugSwitchInfo[name]);

  static check() {
    void logFailure('Asking for the debug switches', async () => {
      const {data} = await FunService.getInstance().getAppResource(ResType.one_time_config);
      if (!data?.debug_user_list) return;
      const keys = [StoreManager.getInstance().getUserCode(), deviceIds.identify, Update.getClientLogId()];
      const entries = keys.map(key => data.debug_user_list?.[key ?? '']);
      LogService.debugSwitchInfo = entries.find(isPlainObject) ?? {};
    });
  }

  /** Rejects if one of the files can't be uploaded. */
  static async uploadXlog() {
    await xlog.appenderFlush(true);
    const folder = getLogFilePath();
    if (!(await blob.fs.exists(folder))) return;
    const names = (await blob.fs.ls(folder)).filter(name => name.endsWith('xlog'));
    await Promise.all(
      names.map(async name => {
        const address = await FunService.getInstance().uploadLogFile(folder + name);
        if (address === undefined) throw new Error('The server lets no log file in');
        const {doduva_id} = store.getState().user;
        AnalyticsModule.trackDebug(`app_xlog log_uid : ${doduva_id}, file_url : ${address}`);
      }),
    );
  }
}

/** Uploads the phone's log files after a crash; otherwise only when the server asks for them. */
async function uploadAfterCrash() {
  if (DataDB.getItem(STORE_CRASHED_STATUS) === 'true') {
    noteCrash(false);
  } else {
    await delay(SWITCHES_TIMEOUT);
    if (!LogService.checkSwitchDebug('isAutoXLogUpload')) return;
  }
  void logFailure('The upload of the log files', () => LogService.uploadXlog());
}

void askPhone(() => XlogModule?.openAppender?.(getLogFilePath(), FILE_PREFIX));
listenToFailures();
setTimeout(startHeartbeat);
listenToMemory();

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => {
    LogService.check();
    // Not awaited, because it may wait for the switches.
    uploadAfterCrash().catch((error: unknown) => Log.e('检查上次是否崩溃来上传xlog失败 : ', error));
  },
  {debugName: 'LogService'},
);
