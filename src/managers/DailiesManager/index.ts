import {isEqual, once} from 'es-toolkit';
import {observable, useObserved} from '#/common/observable';
import {PackId} from '#/data/Enumerations';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {MonthConfig} from '#/data/types/dailies';
import {ResourceManager} from '#/managers/ResourceManager';
import {TaskManager} from '#/managers/TaskManager';
import {EnvManager} from '#/managers/env/EnvManager';

// Created at the start, because it loads its stored records asynchronously, and a check-in adds to them.
import '#/state/useDailiesStore';
import {logFailure} from '#/utils/logFailure';
import {monthAt, readMonths} from './months';

export {finishSection367Thunk, ifFinishDailiesThunk, isCelebrationDue, openCelebration} from './thunks';

/** The pack with the months' badges and pictures. */
const MONTHS_PACK = PackId.checkInPictures;

/** Provides the badge and the pictures of each month of check-ins. */
export class DailiesManager {
  static readonly getInstance = once(() => new DailiesManager());

  readonly dailies = observable<MonthConfig[]>([]);
  private isUpdating = false;

  async getAllMonthConfig() {
    const config = await logFailure('Reading the months of check-ins', () =>
      ResourceManager.getInstance().getConfigByResourceId<unknown>(MONTHS_PACK, 'config.json'),
    );
    const months = readMonths(config);
    if (months && !isEqual(months, this.dailies.get())) this.dailies.set(months);
    return this.dailies.get();
  }
  getAllMonthSync = this.dailies.get;

  /** If the month is missing, updates the pack in the background. */
  getCurrentMonthSync(time = EnvManager.getInstance().getAppTime()) {
    const month = monthAt(this.dailies.get(), time);
    if (!month && !this.isUpdating) {
      this.isUpdating = true;
      void logFailure('Updating the months of check-ins', () => this.update()).finally(() => (this.isUpdating = false));
    }
    return month;
  }

  /** True when a newer pack was installed. */
  async update() {
    void this.getAllMonthConfig();
    const packs = ResourceManager.getInstance();
    if (!(await packs.checkResourceUpdate(MONTHS_PACK))) return undefined;
    await packs.downloadResource(MONTHS_PACK, false);
    void this.getAllMonthConfig();
    return true;
  }
}

/** The config of the month at `time`, by default of the current one. Rerenders when the months arrive later. */
export function useMonthConfig(time?: number) {
  const manager = DailiesManager.getInstance();
  useObserved(manager.dailies);
  return manager.getCurrentMonthSync(time);
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => void logFailure('Updating the months of check-ins', () => DailiesManager.getInstance().update()),
  {priority: HandlerPriority.PermissionInit.DailiesManager, debugName: 'DailiesManager'},
);
