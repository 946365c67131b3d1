import {ThinkingDataModule} from '../../modules/ThinkingDataModule';
import {askPhone} from '../askPhone';
import {settings} from '../settings';
import {clearAsssetsMap, getAssetsMap, moveAssetsOutsideSrc, updateAssetsMap} from './assets';
import * as business from './business';
import {checkUpdate} from './check';
import * as log from './log';
import {checkNetWorkPermission} from './networkProbe';
import * as records from './records';

export {checkDir, getWritablePath} from './folders';

void askPhone(() => ThinkingDataModule?.init?.(settings.analytics.appId, settings.analytics.receiver));

/** Keeps both packages up to date, runs the business package, and writes the log of the start. */
export class Update {
  static checkUpdate = checkUpdate;
  static loadScriptFromFile = business.loadScriptFromFile;
  static checkNetWorkPermission = checkNetWorkPermission;
  static waitBundleLoaded = business.waitBundleLoaded;
  static onBundleLoaded = business.onBundleLoaded;

  static log = log.log;
  static logStart = log.logStart;
  static logEnd = log.logEnd;
  static _checkClientLogId = log._checkClientLogId;
  static getClientLogId = log.getClientLogId;
  static getStartTimeStamp = log.getStartTimeStamp;
  static getElapsedTimeBySecond = log.getElapsedTimeBySecond;

  static getCurrentCommonBundleVersion = records.getCurrentCommonBundleVersion;
  static setCurrentCommonBundleVersion = records.setCurrentCommonBundleVersion;
  static getCurrentBusinessBundleVersion = records.getCurrentBusinessBundleVersion;
  static setCurrentBusinessBundleVersion = records.setCurrentBusinessBundleVersion;
  static getBundleVersion = records.getBundleVersion;
  static setBundleVersion = records.setBundleVersion;
  static getBundleHasUpdate = records.getBundleHasUpdate;
  static setBundleHasUpdate = records.setBundleHasUpdate;
  static getBundlePath = records.getBundlePath;
  static setBundlePath = records.setBundlePath;

  static getAssetsMap = getAssetsMap;
  static updateAssetsMap = updateAssetsMap;
  static clearAsssetsMap = clearAsssetsMap;
  static moveAssetsOutsideSrc = moveAssetsOutsideSrc;
}
export default Update;
