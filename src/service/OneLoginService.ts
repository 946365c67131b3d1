import {attempt} from 'es-toolkit';
import {OneLoginModule, type OneLoginResult} from '../../modules/OneLoginModule';
import {askPhone} from '../../common/askPhone';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {settings} from '../../common/settings';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {Env} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {LoginData} from '#/data/types/account';
import {EnvManager} from '#/managers/env/EnvManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {post} from '#/service/HttpService';
import {PermissionService} from '#/service/PermissionService';

type Attempt = {type?: undefined; data?: LoginData} | {type: 'dismiss'} | {type: 'switch account'};
/** Gets the result first. Returns true if it has handled it. */
type Hook = (result: OneLoginResult) => unknown;

const APP_ID = settings.oneLogin;
/** In ms. */
const POLL_EVERY = 200;
const POLL_FOR = 10_000;

const CLOSED = ['-20301', '-20302'];
const OTHER_METHOD = '-20303';

/** The running attempt's subscription to the carrier's page. */
let subscription: {remove(): void} | undefined;

/** Opens the carrier's page. The page can report again, for example a second press; only its first result counts. */
function askCarrier(options: Record<string, unknown>) {
  // An attempt whose page was skipped never gets a result, so its subscription is still there.
  subscription?.remove();
  return new Promise<OneLoginResult>(resolve => {
    subscription = listenToHost('OneLoginModule', 'onOneLoginResult', result => {
      subscription?.remove();
      resolve(result);
    });
    OneLoginModule?.requestToken?.(options);
  });
}

const report = (text: string) => AnalyticsModule.trackDebug(`OneLoginService : ${text}`);

/** The carriers support only Chinese numbers, and only the servers for real users. */
const isOffered = () =>
  GLOBAL.shortLang === 'zh' &&
  [Env.release, Env.preRelease].some(env => env === EnvManager.getInstance().getCurrentEnvType());

async function askServer(result: OneLoginResult) {
  await PermissionService.getInstance().ensureGuest();
  const isIos = platform.name === 'ios';
  const {data} = await post<LoginData>('/geetest_onelogin', {
    process_id: isIos ? result.processID : result.process_id,
    id_2_sign: isIos ? result.appID : result.app_id,
    token: result.token,
    platform: platform.name,
    authcode: result.authcode,
    lang: 'zh-cn',
  });
  return {data};
}

/** One-tap login: the carrier confirms the phone number. */
export class OneLoginService {
  /** The last result of the poll. Screens call `canGetOneLoginToken`. */
  static _canGetOneLoginToken = false;
  /** True while the carrier's page is open, until its login has an answer. The page covers the app but is no route. */
  static isAsking = false;

  static init() {
    OneLoginModule?.init?.(APP_ID);
    OneLoginModule?.register?.(APP_ID);
    // A page that opens only after its attempt has ended would cover the app for good.
    const closeLatePage = () => {
      if (!OneLoginService.isAsking) void OneLoginService.dismiss();
    };
    listenToHost('OneLoginModule', 'onOneLoginResult', closeLatePage);
    listenToHost('OneLoginModule', 'onOneLoginSkip', closeLatePage);
    report('initSDK');
  }

  /** Fetches a new token, so that the next login takes one tap again. */
  static renewPreGetToken() {
    OneLoginService._canGetOneLoginToken = false;
    if (!isOffered()) return;
    OneLoginModule?.renewPreGetToken?.(APP_ID);
    report('renewPreGetToken');
    OneLoginService.checkTokenResultValidate();
  }

  /** Polls until a token is available or the time is over, and reports the result. */
  static checkTokenResultValidate() {
    const start = Date.now();
    const timer = setInterval(() => {
      const isReady = OneLoginService.canGetOneLoginToken();
      OneLoginService._canGetOneLoginToken = isReady;
      if (!isReady && Date.now() - start <= POLL_FOR) return;
      report(`canGetOneLoginToken result: ${isReady}`);
      clearInterval(timer);
    }, POLL_EVERY);
  }

  static canGetOneLoginToken() {
    // A synchronous call, so an error of the carrier's SDK would break the screen that makes it.
    return attempt(() => OneLoginModule?.isPreGetTokenResultValidate?.())[1] === true;
  }

  /** Resolves even if the page does not answer, because a login waits for it. */
  static async dismiss() {
    OneLoginService.isAsking = false;
    await askPhone(() => OneLoginModule?.dismiss?.());
  }

  /**
   * Runs one attempt on the carrier's page, which ends with its first result. Resolves with undefined if the hook has
   * handled the result, or if the parent has skipped the login during the request to the server.
   */
  static async oneLogin(options: Record<string, unknown> = {}, oneLoginCallback?: Hook): Promise<Attempt | undefined> {
    OneLoginService.isAsking = true;
    const result = await askCarrier(options);
    const isTaken = (await oneLoginCallback?.(result)) === true;
    const {status, errorCode = ''} = result;
    const reply = !isTaken && status === 200 ? await askServer(result) : undefined;
    const isDismissed = !OneLoginService.isAsking;
    OneLoginService.isAsking = false;
    if (isTaken || isDismissed) return undefined;
    if (reply) return reply;
    if (CLOSED.includes(errorCode)) return {type: 'dismiss'};
    if (errorCode !== OTHER_METHOD) OneLoginService.renewPreGetToken();
    return {type: 'switch account'};
  }
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.AppLaunch,
  () => {
    if (isOffered() && !isHdMode()) OneLoginService.init();
  },
  {debugName: 'OneLoginService'},
);
