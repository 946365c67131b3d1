import {isPlainObject, once} from 'es-toolkit';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import type {AppResource} from '#/data/types/resources';
import {DataDB} from '#/service/DataDB';
import {ApolloManager} from './ApolloManager';

/** The switches among the resources from a seed file or the server; none if `app_switch` is no record. */
export const switchesOf = (resource?: AppResource | null): Record<string, string> =>
  isPlainObject(resource?.app_switch) ? resource.app_switch : {};

/** Features that the server turns on and off. Until it has answered, its last answer counts. */
export class AppSwitchManager {
  static readonly getInstance = once(() => new AppSwitchManager());

  async appSwitchDataInit() {
    await this.getAppSwitchConfig();
  }

  /** Fetches the switches from the server and stores them. */
  async getAppSwitchConfig() {
    const {data} = await ApolloManager.getInstance().getAppResource(['app_switch']);
    this.setAppSwitchConfig(switchesOf(data?.appResource));
  }

  /** Switches that the record lacks keep their values. */
  setAppSwitchConfig(config: Record<string, string | number | boolean>) {
    for (const [name, value] of Object.entries(config)) DataDB.setItem(APP_SWITCH_KEY + name, value);
  }

  /** A feature is on when its switch reads "on", and off with any other text. */
  getAppSwitch(name: string) {
    return DataDB.getItem(APP_SWITCH_KEY + name);
  }
}
