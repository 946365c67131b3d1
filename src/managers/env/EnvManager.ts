import {once} from 'es-toolkit';
import {isOffline, readNetwork} from '../../../common/network';
import {settings} from '../../../common/settings';
import {Update} from '../../../common/update';
import {Config, change_api} from '#/common/Config';
import {CDN_OPTIONS, STORE_CDN_OPTION, USER_LANG, envKEY} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {setResolutionMode} from '#/common/ScreenUtils';
import {ExtraEvent, HandlerPriority, TaskCond} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {applyBuildLanguage} from './buildLanguage';
import {Env, EnvDB} from './EnvDB';
import {switchEnvironment} from './switchEnvironment';

/** Requests that fail online before the second API host is tried; a single answer rules it out. */
const MAX_FAILURES = 5;

/** Older versions of the app stored the language. Data of the English version can't be used. */
function dropOldEnglishData() {
  const language = DataDB.getItem(USER_LANG);
  if (language.includes('zh') || !language.includes('en')) return;
  const isHd = DataDB.isHdMode();
  DataDB.removeAllItems();
  // The layout is fixed for the run.
  DataDB.setHdMode(isHd);
}

/** Manages the app's server addresses, its language and its clock. */
export class EnvManager extends EnvDB {
  static readonly getInstance = once(() => new EnvManager());

  isFetchSucc = false;
  netFailCount = 0;
  /** Set by `DnsManager` once the API host has failed both health checks. */
  isMayBeNeedChangeDamainName = false;

  /** Runs first. Afterwards the language, the user key and the addresses are known. */
  async init() {
    applyBuildLanguage();
    this.appKey = GLOBAL.shortLang === 'zh' ? 'quellan' : 'zavazEdev';
    Update.log('debug getAllDevDataAsync start');
    await this.getAllDevDataAsync();
    Update.log('debug getAllDevDataAsync end');

    const env = this.getEnvType();
    if (env !== this.getCurrentEnvType()) return switchEnvironment(env);

    setResolutionMode(this.getResolution());
    this.setCurrentEnvType(env);
    dropOldEnglishData();
    DataDB.init();
    GLOBAL.unLockAllPractice = this.isUnLockAppPractice();
    GLOBAL.appVersion = this.getCustomAppVersion() || GLOBAL.appVersion;
    AnalyticsModule.profileSet({user_lang: GLOBAL.interfaceLanguage});
    this._change_api();
    this._change_cdn_url();
  }

  /** The environment that the installed data belongs to; `getEnvType` is the wanted one. */
  getCurrentEnvType() {
    return DataDB.getItem(envKEY) || Env.release;
  }

  setCurrentEnvType(env: Env) {
    DataDB.setItem(envKEY, env);
  }

  _change_api(host = settings.api) {
    change_api(
      GLOBAL.shortLang === 'zh',
      this.getEnvType(),
      host,
      this.getCustomJsonUrl(),
      this.getCustomGraphQLUrl(),
      this.getCustomPkUrl(),
    );
  }

  _change_cdn_url() {
    const choice = DataDB.getItem(STORE_CDN_OPTION) || 'default';
    const option = CDN_OPTIONS.find(({value}) => value === choice);
    Config.CDN_URL = option?.url ?? Config.CDN_URL;
    EventManager.getInstance().sendEvent(ExtraEvent.cdnChosen, option?.value);
  }

  /** Called at the end of each request. Resolves to true if the app has changed to the second API host. */
  async reportNetStatus(status: 'succ' | 'fail') {
    if (status === 'succ') this.isFetchSucc = true;
    if (this.isFetchSucc || this.netFailCount >= MAX_FAILURES) return false;
    const network = await readNetwork();
    if (!network || isOffline(network)) return false;
    this.netFailCount += 1;
    if (this.netFailCount !== MAX_FAILURES || !this.isMayBeNeedChangeDamainName) return false;
    // `_change_api` also sets the default CDN, but the chosen one has to stay.
    const {CDN_URL} = Config;
    this._change_api(settings.secondApi);
    Config.CDN_URL = CDN_URL;
    AnalyticsModule.trackDebug(`EnvManager : API host changed to ${settings.secondApi}`);
    return true;
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.AppLaunch, () => EnvManager.getInstance().init(), {
  timeout: -1,
  priority: HandlerPriority.AppLaunch.EnvManager,
  debugName: 'EnvManager',
});
