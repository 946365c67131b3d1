import {isOffline, readNetwork} from '../../../common/network';
import {STORE_REPORTED_APP_ACTIVE, STORE_REPORTED_CRITICAL_ACTION} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {logFailure} from '#/utils/logFailure';
import {uploadAppActive, uploadCriticalAction} from './adReports';

/** Without a connection the next start, or the next game, tries again. */
async function reportOnce(mark: string, report: () => Promise<unknown>) {
  if (isOffline(await readNetwork()) || DataDB.getItem(mark)) return;
  DataDB.setItem(mark, true);
  await report();
}

/** The phase does not wait for the report. */
const report = (cond: TaskCond, mark: string, send: () => Promise<unknown>) =>
  TaskManager.getInstance().registerTask(
    cond,
    () => void logFailure('The report to the ad platform', () => reportOnce(mark, send)),
    {debugName: 'AnalyticsModule'},
  );
report(TaskCond.PermissionInit, STORE_REPORTED_APP_ACTIVE, uploadAppActive);
report(TaskCond.CocosPageEnter, STORE_REPORTED_CRITICAL_ACTION, uploadCriticalAction);
