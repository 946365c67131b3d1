import {Linking} from 'react-native';
import {omit, once} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import type {InstallSource} from '../../../modules/OpenInstallModule';
import {GLOBAL} from '#/common/Global';
import {Host_Type} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {RouteName} from '#/data/routes';
import {isGamePage} from '#/managers/runningGame/page';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {ProviderParaFuncMap, UrlNavigationParaProvider} from '#/service/UrlNavigationParaProvider';
import {onUserLeave} from '#/service/userChange';
import {store} from '#/state/DataStore';
import {AsyncTaskQueue} from '#/utils/AsyncTaskQueue';
import {isOwnOrigin} from '#/utils/isOwnOrigin';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {closeScreens, readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {ignoreWakeUps, initOpenInstall, onOpenInstall} from '#/utils/openInstall';
import {jump2AppPage, STEP_TIME} from './appPage';
import {reportChannel, reportLauncher, takeLink} from './attribution';
import {buildNavigationUrl, parseUrl, providerKeys, readLink, type Step} from './grammar';
import type {LinkParams} from './parameters';
import {
  jump2Exercise,
  jump2Game,
  jump2MiniProgram,
  jump2Popup,
  jump2Webview,
  linkingOpenUrl,
  type LayoutMode,
} from './targets';

export type {LayoutMode};

/** The targets beside the app page, by host. */
const targets = new Map<unknown, (params: LinkParams, mode?: LayoutMode) => unknown>([
  [Host_Type.WEBVIEW, jump2Webview],
  [Host_Type.GAME, jump2Game],
  [Host_Type.PKGAME, jump2Game],
  [Host_Type.EXERCISE, jump2Exercise],
  [Host_Type.MiniProgram, jump2MiniProgram],
  [Host_Type.Popup, jump2Popup],
  [Host_Type.Linking, linkingOpenUrl],
]);

const isForeignPage = ({name, params}: {name: string; params?: {source?: string}}) =>
  name === 'CommonWeb' && !isOwnOrigin(params?.source);

/** The end of the game time and the gate that extends it: the game below goes on after them. */
const gamePauses: readonly string[] = ['parental-control', 'verify'] satisfies RouteName[];

/** No link interrupts the first-run guide or a game. */
function isBusy() {
  const {user, cocos} = store.getState();
  const screen = readyNavigator()
    ?.getRootState()
    ?.routes.findLast(({name}) => !gamePauses.includes(name));
  return !user.is_finish_guide || cocos.isShow || isGamePage(screen);
}

function stopIfBusy() {
  if (isBusy()) throw new Error('The guide or a game is running');
}

/** Runs the providers that the step names, and replaces their keys by the returned parameters. Unknown keys stay. */
async function runProviders(given: LinkParams) {
  let params = given;
  for (const key of providerKeys(given)) {
    const provider = ProviderParaFuncMap[key];
    if (!provider) continue;
    const added = await UrlNavigationParaProvider[provider](given[key]);
    params = {...omit(params, [key]), ...added};
  }
  return params;
}

/** Opens the targets of links with the app's scheme: screens, games, popups and more. Their format is in `grammar`. */
export class UrlNavigationService {
  static readonly getInstance = once(() => new UrlNavigationService());

  /** The latest link that was handled while the home was ready, unparsed. */
  currentUrl = '';
  /** Links that have opened nothing yet, each with its step. Another press on one of them starts no second step. */
  private readonly pending = new Map<string, Promise<unknown> | undefined>();
  /** Number of steps whose providers are running. A provider can log another user in for the rest of its list. */
  private providers = 0;
  private linkEvents?: {remove(): void};
  /** From `performance.now`. */
  private foreignPagesClosed = -Infinity;

  constructor() {
    GLOBAL.navigator.addListener('state', () => this.pending.clear());
    onUserLeave(() => {
      if (this.providers === 0) AsyncTaskQueue.getInstance().clearAllTasks();
    });
  }

  // ───── Handling a link ─────

  /**
   * Resolves with the link's step, or at once for a list and for a link that is held or dropped. Rejects if the step
   * fails, but logs this itself: callers that don't wait need no catch. `only` runs in place of the link's own steps.
   */
  handleUrl(link: string | null | undefined, mode?: LayoutMode, only?: Step): Promise<unknown> {
    const completion = this.follow(link, mode, only);
    completion.catch((error: unknown) => Log.i('UrlNavigationService step fails : ', error));
    return completion;
  }

  private async follow(link: unknown, mode?: LayoutMode, only?: Step) {
    if (typeof link !== 'string' || !link) return undefined;
    if (!GLOBAL.isHomePageReady) return this.hold(link, mode);
    this.currentUrl = link;
    AnalyticsModule.trackDebug(`UrlNavigationService handleUrl : ${link}`);
    const steps = isBusy() ? undefined : (only ?? readLink(link));
    if (!steps || this.pending.has(link)) return this.pending.get(link);
    const run = ({host, params}: Step) =>
      this.handleHostAndParams(host, params, mode).finally(() => this.pending.delete(link));
    this.pending.set(link, Array.isArray(steps) ? undefined : run(steps));
    if (Array.isArray(steps)) for (const step of steps) AsyncTaskQueue.getInstance().add(() => run(step));
    return this.pending.get(link);
  }

  /** Handles the link once the home is ready. Registered after `startListen`, the handler also runs after it. */
  private hold(link: string, mode?: LayoutMode) {
    const tasks = TaskManager.getInstance();
    const handleHeldLink = () => {
      tasks.unregisterTask(TaskCond.HomePageEnter, handleHeldLink);
      void this.handleUrl(link, mode);
    };
    tasks.registerTask(TaskCond.HomePageEnter, handleHeldLink, {debugName: 'HomePageEnter handleUrl'});
  }

  /** Runs one step. When it fails, the rest of the running list is dropped: a failed task would block the queue. */
  async handleHostAndParams(host: unknown, given: LinkParams, mode?: LayoutMode) {
    try {
      stopIfBusy();
      this.providers++;
      const params = await runProviders(given).finally(() => this.providers--);
      stopIfBusy();
      if (host === Host_Type.APP_PAGE) return await jump2AppPage({page: params.page, params}, mode);
      void logFailure('The target of a link', () => targets.get(host)?.(params, mode));
      return await delay(STEP_TIME);
    } catch (error) {
      AsyncTaskQueue.getInstance().clearAllTasks();
      this.pending.clear();
      throw error;
    }
  }

  parseUrl = parseUrl;
  buildNavigationUrl = buildNavigationUrl;

  jump2AppPage = jump2AppPage;
  jump2Webview = jump2Webview;
  jump2Game = jump2Game;
  jump2Exercise = jump2Exercise;
  jump2MiniProgram = jump2MiniProgram;
  jump2Popup = jump2Popup;
  linkingOpenUrl = linkingOpenUrl;

  // ───── Where links come from ─────

  /** Runs again after each login flow. The phone keeps the launch link for the whole run, so only the first run reads it. */
  startListen() {
    if (!this.linkEvents) {
      void logFailure('Reading the launcher', reportLauncher);
      void logFailure('Reading the launch link', async () => void this.handleUrl(await Linking.getInitialURL()));
      this.linkEvents = Linking.addEventListener('url', ({url}) => this.handleOutsideLink(url));
    }
    initOpenInstall('homePage');
  }

  stopListen() {
    ignoreWakeUps();
  }

  /**
   * Handles a link of another app or of an open web page. It closes all foreign pages. If there are any, only one of its
   * steps runs, and what else they have sent is dropped: a script could otherwise open screens faster than the child
   * closes them.
   */
  private handleOutsideLink(link: string | undefined) {
    if (performance.now() - this.foreignPagesClosed < STEP_TIME) return;
    const steps = link && !isBusy() && readLink(link);
    if (!steps || !closeScreens(isForeignPage)) return void this.handleUrl(link);
    this.foreignPagesClosed = performance.now();
    // "POP" and "REPLACE" were to close the page itself, not the screen below.
    const step = [steps].flat().find(({params}) => params.navigateType !== 'POP');
    if (step?.params.navigateType === 'REPLACE') step.params.navigateType = 'PUSH';
    if (step) void this.handleUrl(link, undefined, step);
  }

  openInstallCallback = (source: InstallSource | null | undefined) => {
    if (!source) return;
    void logFailure('Reporting the install channel', () => reportChannel(source));
    this.handleOutsideLink(takeLink(source));
  };
}

async function reportLaunchLink() {
  const link = await Linking.getInitialURL();
  if (link) AnalyticsModule.trackDebug(`UrlNavigationService AppLaunch Url : ${link}`);
}

const service = UrlNavigationService.getInstance();
const options = {debugName: 'UrlNavigationService'};
TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => service.startListen(), options);
TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageExit, () => service.stopListen(), options);
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, reportLaunchLink, options);
onOpenInstall(service.openInstallCallback);
