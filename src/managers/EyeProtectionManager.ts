import {once} from 'es-toolkit';
import {IS_EYE_PROTECTION_OPEN} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';

/** The warm tint over the app. */
export interface Tint {
  show(): void;
  hide(): void;
}

export const isStoredOpen = () => DataDB.getItem(IS_EYE_PROTECTION_OPEN) === 'true';

/** The switch for the tint. It applies to all kids on the device. */
export class EyeProtectionManager {
  static readonly getInstance = once(() => new EyeProtectionManager());

  isOpen = false;
  viewRef: Tint | null = null;

  setViewRef(view: Tint | null) {
    this.viewRef = view;
  }

  init() {
    if (isStoredOpen()) this.show();
    else this.hide();
  }

  show() {
    this.viewRef?.show();
    this.keep(true);
  }

  hide() {
    this.viewRef?.hide();
    this.keep(false);
  }

  getOpenState() {
    return this.isOpen;
  }

  private keep(isOpen: boolean) {
    this.isOpen = isOpen;
    DataDB.setItem(IS_EYE_PROTECTION_OPEN, isOpen);
  }
}
export default EyeProtectionManager;

TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => EyeProtectionManager.getInstance().init(), {
  debugName: 'EyeProtectionManager',
});
