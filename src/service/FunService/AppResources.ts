import type {ResType} from '#/data/Enumerations';
import type {TabConfig, VersionObject} from '#/data/types/resources';

/** Settings of the server for one user or device, mostly a tester's. */
export interface DebugUser {
  /** `force`: overrides the user's own choice. */
  cdnSetting?: {value: string; force: boolean};
  [name: string]: unknown;
}

interface Records {
  /** By user code, anonymous id or client log id. */
  one_time_config: {debug_user_list?: Record<string, DebugUser>};
  /** `app_version`: "9.11.1". `extra_data` is for the update popup. */
  app_current_version: {app_version: string; package_url: string; extra_data?: Record<string, unknown>};
  tab_order: TabConfig;
  my_setting: {type: string}[];
}

/** What the server keeps under the name of a resource: a record of its own, or the newest version of a data tree. */
export type AppResource<Type extends ResType> = Type extends keyof Records ? Records[Type] : VersionObject;
