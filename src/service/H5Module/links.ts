import {settings} from '../../../common/settings';
import {MiniProgramType} from '../../../modules/WeChatModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {WeChatService} from '#/service/WeChatService';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import type {ModuleRequest} from './callModule';
import {NotDefined} from './types';

const linkOperations = [
  'handleUrl',
  'jump2AppPage',
  'jump2Webview',
  'jump2Game',
  'jump2Exercise',
  'jump2MiniProgram',
  'jump2Popup',
  'linkingOpenUrl',
] as const;

const listOf = (args: unknown): unknown[] => (Array.isArray(args) ? args : []);

/** Handlers that follow a link, or lead into WeChat. */
export const linkHandlers = {
  urlNavigationService({function: name, args}: ModuleRequest): unknown {
    const operation = linkOperations.find(each => each === name);
    if (!operation) throw new NotDefined();
    const service = UrlNavigationService.getInstance();
    return Reflect.apply(service[operation], service, listOf(args));
  },
  buildNavigationUrl: ({host, params}: {host: string; params?: object}) =>
    UrlNavigationService.getInstance().buildNavigationUrl(host, params ?? {}),

  /** A failure is an ordinary reply here: pages read its `errCode`. */
  async wechat({function: name, args}: ModuleRequest) {
    const operation = WeChatService.getInstance().getFunction(name);
    if (!operation) throw new NotDefined();
    const result: unknown = await Reflect.apply(operation, undefined, listOf(args)).catch((error: unknown) => error);
    Log.i('wechatResult', result);
    return result;
  },
  /** Opens the customer service's mini program. */
  launchMiniProgram({uri}: {uri: string}) {
    void logFailure('Opening the customer service', () =>
      WeChatService.getInstance().launchMiniProgram({
        userName: settings.weChat.customerMiniProgram,
        miniProgramType: MiniProgramType.DEV,
        path: `pages/link_customer/link_customer?uri=${uri}`,
      }),
    );
  },
};
