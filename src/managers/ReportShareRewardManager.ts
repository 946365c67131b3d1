import {once} from 'es-toolkit';
import {SHARE_REWARD_KEY} from '#/common/StorageKeys';
import {ReportType} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {isNewLocalDay} from '#/utils';

export {ReportType, SHARE_REWARD_KEY};

/** `nodeId` is that of the first share. Times in ms of the device's clock. */
type LastShare = {nodeId?: number; lastSharedTimestamp?: number};

/** When a report of each kind was last shared, on this device: one share a day may earn a reward. */
export class ReportShareRewardManager {
  static readonly getInstance = once(() => new ReportShareRewardManager());

  shareRewardMap: Record<ReportType, LastShare> = {[ReportType.PRACTICE]: {}, [ReportType.COURSE]: {}};

  init() {
    for (const type of Object.values(ReportType)) {
      this.shareRewardMap[type] = storedRecord<LastShare>(SHARE_REWARD_KEY[type]);
    }
  }

  canGetShareReward(_nodeId: number, reportType: ReportType) {
    const {lastSharedTimestamp} = this.shareRewardMap[reportType];
    return !lastSharedTimestamp || isNewLocalDay(lastSharedTimestamp, Date.now());
  }

  setShareRewardMap(nodeId: number, reportType: ReportType) {
    const former = this.shareRewardMap[reportType];
    const record = {nodeId: former.lastSharedTimestamp ? former.nodeId : nodeId, lastSharedTimestamp: Date.now()};
    this.shareRewardMap[reportType] = record;
    DataDB.setItemObj(SHARE_REWARD_KEY[reportType], record);
  }
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => ReportShareRewardManager.getInstance().init(),
  {debugName: 'ReportShareRewardManager'},
);
