import {attempt, isPlainObject} from 'es-toolkit';
import {askPhone} from '../../../common/askPhone';
import {basePathKEY, envKEY, h5DebugEnvKEY, localIpKEY, localPortKEY, resolutionKEY} from '#/common/StorageKeys';
import {Env, H5DebugEnv, Resolution} from '#/data/Enumerations';
import {Log} from '#/utils/LogUtils';
import {readDeveloperRecord, writeDeveloperRecord} from './developerRecord';
import {getServerTime, saveServerTime, updateTime} from './serverClock';

export {Env, H5DebugEnv, Resolution};

type DeveloperRecord = Record<string, unknown>;

/** The choice when it is one of the known ones. */
const oneOf = <T extends string>(known: Record<string, T>, choice: unknown, byDefault: T) =>
  Object.values(known).find(value => value === choice) ?? byDefault;

function parseRecord(text: string): DeveloperRecord | undefined {
  const [, record] = attempt((): unknown => JSON.parse(text));
  if (isPlainObject(record)) return record;
  Log.w("EnvManager getDevData error : password can't be decode");
  return undefined;
}

/** The app's clock, and what the developer toolbox has set for this app. */
export class EnvDB {
  /** Name of the record. */
  appKey = '';
  devDataCache: DeveloperRecord = {};

  // ───── Clock, in ms ─────

  /** Follows the server whatever the device's clock says: the time to use for days, rewards, expiry and logs. */
  getAppTime = getServerTime;
  getServerTime = getServerTime;
  saveServerTime = saveServerTime;

  // ───── Developer record ─────

  /** A record that cannot be read counts as none. */
  async getAllDevDataAsync(): Promise<DeveloperRecord> {
    void updateTime();
    const text = await askPhone(() => readDeveloperRecord(this.appKey));
    const record = text && parseRecord(text);
    if (!record) return {};
    this.devDataCache = record;
    return record;
  }

  async setDevDataAsync(key: string, value: unknown) {
    this.devDataCache[key] = value;
    // The toolbox may have changed other entries since the last read.
    await this.getAllDevDataAsync();
    this.devDataCache[key] = value;
    await writeDeveloperRecord(this.appKey, JSON.stringify(this.devDataCache));
    await this.getAllDevDataAsync();
  }

  getDevData(key: string) {
    return this.devDataCache[key];
  }

  private isOn = (key: string) => Boolean(this.getDevData(key));
  private text = (key: string) => String(this.getDevData(key) ?? '');

  getEnvType = () => oneOf(Env, this.getDevData(envKEY), Env.release);
  /** For a badge: "develop". */
  getEnvTypeStr = () => this.getEnvType().replace('_env', '');
  isReleaseEnv = () => this.getEnvType() === Env.release;
  isPreReleaseEnv = () => this.getEnvType() === Env.preRelease;
  getResolution = () => oneOf(Resolution, this.getDevData(resolutionKEY), Resolution.default);

  isOpenH5Debug = () => this.isOn('isOpenH5Debug');
  isOpenVConsoleDebug = () => this.isOn('isOpenVConsoleDebug');
  isOpenH5RemoteDebug = () => this.isOn('isOpenH5RemoteDebug');
  isOpenH5ProxyDebug = () => this.isOn('isOpenH5ProxyDebug');
  getH5DebugEnvType = () => oneOf(H5DebugEnv, this.getDevData(h5DebugEnvKEY), H5DebugEnv.release);
  getBasePathStr = () => this.text(basePathKEY) || 'h5/landing';
  getLocalIpStr = () => this.text(localIpKEY);
  getLocalPortStr = () => this.text(localPortKEY);

  /** The REST client logs each request. */
  isOpenNetworkDebug = () => this.isOn('isOpenNetworkDebug');
  /** The GraphQL client logs each request. */
  isUnlockNetwork = () => this.isOn('isUnlockNetwork');
  isTestMode = () => this.isOn('isTestMode');
  isUnLockJourney = () => this.isOn('isUnLockJourney');
  isOpenJourneyDebug = () => this.isOn('isOpenJourneyDebug');
  isUnLockAppPractice = () => this.isOn('isUnLockAppPractice');

  /** The device on which the field for login codes reports its changes. */
  getCodeInputDebugDeviceId = () => this.text('codeInputDebugDeviceId');

  getCustomAppVersion = () => this.text('customAppVersion');
  getCustomJsonUrl = () => this.text('customJsonUrl');
  getCustomGraphQLUrl = () => this.text('customGraphQLUrl');
  getCustomPkUrl = () => this.text('customPkUrl');
}
