import {once} from 'es-toolkit';
import {askPhone} from '../../common/askPhone';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {settings} from '../../common/settings';
import {
  WeChatModule,
  type ImageMessage,
  type MiniProgramMessage,
  type WebpageMessage,
} from '../../modules/WeChatModule';
import {GLOBAL} from '#/common/Global';
import {ExtraEvent, TaskCond} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {logFailure} from '#/utils/logFailure';

export const WECHAT_APP_ID = settings.weChat.appId;
export const UNIVERSAL_LINK = settings.weChat.universalLink;

/** The operations that web pages may call. */
const offered = [
  'isWXAppInstalled',
  'shareLocalImage',
  'shareImage',
  'shareWebpage',
  'openWXApp',
  'launchMiniProgram',
] as const;

const openLink = (link: string | undefined) => EventManager.getInstance().sendEvent(ExtraEvent.openLink, link);

/**
 * The only access to the WeChat SDK. It shows nothing and catches nothing: callers check `isWXAppInstalled` first, and
 * inform the user themselves. On a phone without the SDK, WeChat counts as missing and the other operations do nothing.
 */
export class WeChatService {
  static readonly getInstance = once(() => {
    const service = new WeChatService();
    void logFailure('WeChatService init', () => service.init());
    return service;
  });

  isRegister = false;

  /** Only the Chinese build registers with WeChat. */
  async init() {
    if (this.isRegister) return;
    this.isRegister = true;
    if (GLOBAL.shortLang !== 'zh') return;
    const registration = WeChatModule?.registerApp?.(WECHAT_APP_ID, UNIVERSAL_LINK);
    if (platform.name === 'android') {
      listenToHost('WeChatModule', 'SendMessageToWX.Resp', payload => openLink(payload?.country));
    }
    if (platform.name === 'ios') listenToHost('WeChatModule', 'LaunchFromWX.Req', payload => openLink(payload?.extMsg));
    await registration;
  }

  isWXAppInstalled = async () => (await askPhone(() => WeChatModule?.isWXAppInstalled?.())) ?? false;
  shareLocalImage = async (message: ImageMessage) => WeChatModule?.shareLocalImage?.(message);
  shareImage = async (message: ImageMessage) => WeChatModule?.shareImage?.(message);
  shareWebpage = async (message: WebpageMessage) => WeChatModule?.shareWebpage?.(message);
  openWXApp = async () => WeChatModule?.openWXApp?.();
  launchMiniProgram = async (message: MiniProgramMessage) => WeChatModule?.launchMiniProgram?.(message);

  /** For the web bridge. Returns undefined for any name that is not in `offered`. */
  getFunction(name: string): ((...args: never[]) => Promise<unknown>) | undefined {
    const operation = offered.find(each => each === name);
    return operation && this[operation];
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => WeChatService.getInstance(), {
  debugName: 'WeChatService',
});
