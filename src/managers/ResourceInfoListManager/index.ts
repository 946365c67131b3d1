import {once} from 'es-toolkit';
import {ResourceInfoListKeyType} from '#/data/Enumerations';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {ItemRecord} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {fetchDependency, readShippedList} from './files';
import {isNewer, itemsOf, mergeItem} from './records';

export {BadgeAcquirable, BadgeClaim, BadgeExpired, BadgeType} from '#/data/Enumerations';
export {ResourceInfoListKeyType};

/** The data of the record's item. */
export const dataOf = <Data>({dependencies}: ItemRecord) =>
  dependencies.find(({file_type}) => file_type === 'json_data')?.data as Data | undefined;

type Kind = ResourceInfoListKeyType;
const kinds = () => Object.values(ResourceInfoListKeyType);

function readStoredLists() {
  const lists: Record<string, ItemRecord[]> = {};
  for (const [kind, stored] of Object.entries(LocalStorageHelper.resourceInfoList)) {
    const items = itemsOf(stored);
    if (items) lists[kind] = items;
  }
  return lists;
}

/** The catalogues of outfits, badges and furniture. A record is listed only when its files are on the device. */
export class ResourceInfoListManager {
  static readonly getInstance = once(() => new ResourceInfoListManager());

  private readonly lists = readStoredLists();

  /** Resolves when the shipped lists are merged; the server's items come later. */
  async init() {
    await Promise.all(kinds().map(async kind => this.merge(kind, await readShippedList(kind))));
    this.updateResourceInfoList();
  }

  /** Returns at once. What fails is tried again at the next start. */
  updateResourceInfoList() {
    for (const kind of kinds()) {
      this.updateKind(kind).catch(error => Log.i(`resourceInfoList ${kind} is not updated : `, error));
    }
  }

  /** The live list, not a copy. Undefined for a kind that was never stored. */
  getResourceInfoList(kind: Kind): readonly ItemRecord[] | undefined {
    return this.lists[kind];
  }

  private merge(kind: Kind, items: ItemRecord[]) {
    const list = (this.lists[kind] ??= []);
    const changed = items.filter(item => mergeItem(list, item));
    if (changed.length) LocalStorageHelper.resourceInfoList = this.lists;
  }

  private async updateKind(kind: Kind) {
    const {data} = await ApolloManager.getInstance().resourceInfoList(kind);
    const newer = itemsOf(data?.resourceInfoList)?.filter(item => isNewer(item, this.lists[kind] ?? []));
    for (const item of newer ?? []) void this.updateItem(kind, item);
  }

  private async updateItem(kind: Kind, item: ItemRecord) {
    try {
      await Promise.all(item.dependencies.map(dependency => fetchDependency(kind, dependency)));
      this.merge(kind, [item]);
    } catch (error) {
      Log.i('resourceInfoListManager', kind, item.resource_id, error);
      AnalyticsModule.trackDebug(`resourceInfoListManager 解压失败：${kind}-${item.resource_id}`);
    }
  }
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => ResourceInfoListManager.getInstance().init(),
  {
    priority: HandlerPriority.PermissionInit.ResourceInfoListManager,
    debugName: 'ResourceInfoListManager',
  },
);
