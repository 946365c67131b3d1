import BlobUtil from 'react-native-blob-util';
import {isString, uniqBy} from 'es-toolkit';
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

/** The tabs that this version knows, each type once. The server may have sent anything. */
function knownTabs({tab}: TabConfig) {
  const known = (Array.isArray(tab) ? tab : []).filter(item => Object.hasOwn(TabType, item?.type));
  return uniqBy(known, ({type}) => type).map(({type, label}) => ({type, label: isString(label) ? label : ''}));
}

/**
 * The newer of the stored tabs, which may come from the server, and the shipped ones. Screens take the result from
 * `TabConfigContext`, never the stored file.
 */
export async function currentTabConfig(): Promise<TabConfig> {
  const shipped = await readShipped();
  const stored = LocalStorageHelper.tabConfig;
  const isUsable = (stored.version ?? 0) >= (shipped?.version ?? 0) && knownTabs(stored).length > 0;
  if (isUsable || !shipped) return {...stored, tab: knownTabs(stored)};
  LocalStorageHelper.tabConfig = shipped;
  return {...shipped, tab: knownTabs(shipped)};
}
