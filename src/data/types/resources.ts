import type {TabType} from '../tabTypes';

export interface ResourceImageRef {
  /** Path under "ResourcePack/"; a bare file name in the lists of items. */
  local: string;
  /** Path under the CDN's address. */
  remote_url: string;
}

export interface ResourceInfoRef {
  resource_id: number;
  is_landscape: boolean;
}

export interface DiffPackage {
  package: string;
  md5: string;
}

/** One file of a pack or of an item. */
export interface Dependency {
  type?: 'cocos';
  /** "zip" is unpacked, "json_data" is in `data`, every other kind stays a file with this extension. */
  file_type: string;
  file_name?: string;
  unzip_path?: string;
  /** Path under the CDN's address. */
  package: string;
  md5: string;
  version: number | string;
  game_key?: string;
  /** By the installed version to which the diff applies. */
  diff?: Record<string, DiffPackage>;
  extra?: {isLandScape?: boolean};
  data?: unknown;

  // Set by the app
  parent_resource_id?: number;
  local_path?: string;
  diffVersion?: string;
  diffMd5?: string;
}

export interface PackRecord {
  resource_id: number;
  /** A text in packs that are put together on the device. */
  version: number | string;
  dependencies: Dependency[];
  fetchTimeStamp?: number;
}

/** An entry of the lists of outfits, furniture and badges. */
export interface ItemRecord {
  resource_id: number;
  version: number;
  dependencies: Dependency[];
}

export interface VersionEntry {
  version: number;
  md5: string;
  /** "json", "7z" or "zip" */
  type: string;
  package: string;
  diff?: Record<string, DiffPackage>;
  unzip_path?: string;
  /** MD5 of the downloaded file, which is a diff or the full package. */
  remoteMd5?: string;
}

/**
 * What versions of a data resource are shipped, offered or installed. Its other members are packages or plain values.
 */
export interface VersionObject {
  tree: VersionEntry;
  version?: number;
  [member: string]: unknown;
}

export interface TabItem {
  type: TabType;
  label: string;
}

export interface TabConfig {
  version?: number;
  default: TabType;
  tab: TabItem[];
}

export interface SplashConfig {
  id: number | string;
  resource_id: number;
  /** Seconds. */
  start_timestamp?: number;
  end_timestamp?: number;
  day_limit?: number;
  total_seconds?: number | string;
  min_skip_seconds?: number | string;
}

/** Resources of the app that the server can change. */
export interface AppResource {
  app_switch?: Record<string, string> | null;
  learning_plan?: unknown;
}
