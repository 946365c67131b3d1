import BlobUtil from 'react-native-blob-util';
import {uniqBy} from 'es-toolkit';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TabType} from '#/data/tabTypes';
import type {TabConfig} from '#/data/types/resources';
import {getAssetsPath} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';

async function readShipped(): Promise<TabConfig | undefined> {
  const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}tab_order_${GLOBAL.shortLang}.json`);
  try {
    return JSON.parse(await BlobUtil.fs.readFile(file, 'utf8'));
  } catch (error) {
    Log.e('The shipped tabs cannot be read : ', error);
    return undefined;
  }
}

/**
 * The newer of the stored tabs, which may come from the server, and the shipped ones; without tabs that this version does
 * not know. Of a type that is named twice, the first counts.
 */
export async function currentTabConfig(): Promise<TabConfig> {
  const shipped = await readShipped();
  let current = LocalStorageHelper.tabConfig;
  if (shipped && (!current.version || current.version < (shipped.version ?? 0))) {
    current = shipped;
    LocalStorageHelper.tabConfig = shipped;
  }
  // A mistake of the server must not keep the app from starting.
  const tabs = Array.isArray(current.tab) ? current.tab : [];
  const known = tabs.filter(tab => Object.hasOwn(TabType, tab?.type));
  return {...current, tab: uniqBy(known, ({type}) => type)};
}
