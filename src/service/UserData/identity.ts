import {delay} from 'es-toolkit/promise';
import {askPhone} from '../../../common/askPhone';
import {CrashReportModule} from '../../../modules/CrashReportModule';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {deviceIds} from '#/service/deviceIds';
import {FunService} from '#/service/FunService';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';

const RETRY_EVERY = 500;
const MAX_RETRIES = 11;

async function askDistinctId() {
  const id = await AnalyticsModule.getDistinctId();
  if (!id) Log.e('getDistinctId');
  deviceIds.distinct = id;
}

async function find() {
  const id = await askPhone(() => AnalyticsModule.getAnonymousId());
  if (!id) return false;
  deviceIds.identify = id;
  void askPhone(() => CrashReportModule?.setTag?.('device_identify', id));
  LocalStorageHelper.deviceIdentify = id;
  void askDistinctId();
  return true;
}

const report = (fail_reason: string) => void FunService.getInstance().sendLog('debug', {fail_reason, time: Date.now()});

async function retry() {
  for (let count = 1; count <= MAX_RETRIES; count++) {
    await delay(RETRY_EVERY);
    if (await find()) return report(`sensors.getAnonymousIdPromise warn : count is ${count}`);
    Log.w('没拿到deviceIdentify', `进行重试${count}`);
  }
  report('sensors.getAnonymousIdPromise error : count > 10');
}

/** Resolves after the first try. Without an answer, it retries in the background for some seconds. */
export async function initIdentify() {
  if (await find()) return;
  Log.w('没拿到deviceIdentify', '进行重试');
  void retry();
}
