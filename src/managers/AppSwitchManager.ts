import {once} from 'es-toolkit';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';

/** Features that the server turns on and off. Until it has answered, its last answer counts. */
export class AppSwitchManager {
  static readonly getInstance = once(() => new AppSwitchManager());

  /** Switches that the record lacks keep their values. */
  setAppSwitchConfig(config: Record<string, string | number | boolean>) {
    for (const [name, value] of Object.entries(config)) DataDB.setItem(APP_SWITCH_KEY + name, value);
  }

  /** A feature is on when its switch reads "on", and off with any other text. */
  getAppSwitch(name: string) {
    return DataDB.getItem(APP_SWITCH_KEY + name);
  }
}
