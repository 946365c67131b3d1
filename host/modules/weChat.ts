// The WeChat SDK. WeChat itself is a sheet of the device page (`host/page/chatSheet.ts`); while it is open, the app is
// in the background.
import type {ImageMessage, MiniProgramMessage, WebpageMessage, WeChatResult} from '../../modules/WeChatModule';
import {device} from '../libraries/device';
import {weChatEvents} from '../libraries/nativeEvents';
import type {ChatVisit} from '../page/OtherApps';
import {sharedFile, visitChat} from './chatVisit';

const {otherApps, settings} = device;
const ErrCode = {OK: 0, FAILED: -1, CANCELLED: -2};

let isRegistered = false;

/** Only a registered app gets messages from WeChat. */
function tellApp(link?: string) {
  if (!isRegistered) return;
  if (settings.platform === 'ios') weChatEvents.send('LaunchFromWX.Req', {extMsg: link});
  else weChatEvents.send('SendMessageToWX.Resp', {country: link});
}
otherApps.onOpen('weChat', tellApp);

function checkAccess() {
  if (!isRegistered) throw new Error('registerApp required.');
  if (!settings.weChat) throw new Error('WeChat is not installed.');
}

const visit = (handed: ChatVisit) => visitChat('weChat', handed);

async function share(handed: () => ChatVisit | Promise<ChatVisit>, address: unknown): Promise<WeChatResult> {
  checkAccess();
  if (!address) throw new Error('There is nothing to share.');
  const isSent = await visit(await handed());
  // Android's answer to a share is the event that carries links too.
  if (settings.platform !== 'ios') tellApp();
  if (!isSent) throw Object.assign(new Error('The share was cancelled.'), {errCode: ErrCode.CANCELLED});
  return {errCode: ErrCode.OK};
}

export const weChat = {
  ...weChatEvents.counters,
  async registerApp(appId: string, universalLink: string) {
    isRegistered = /^wx[0-9a-f]{16}$/.test(appId) && /^https:.*\/$/.test(universalLink);
    return isRegistered;
  },
  /** An app that has not registered cannot see WeChat. */
  isWXAppInstalled: async () => isRegistered && settings.weChat,
  shareLocalImage: async (message: ImageMessage) =>
    share(async () => ({kind: 'picture', message, picture: await sharedFile(message.imageUrl)}), message.imageUrl),
  shareImage: async (message: ImageMessage) =>
    share(() => ({kind: 'picture', message, picture: message.imageUrl}), message.imageUrl),
  shareWebpage: async (message: WebpageMessage) =>
    share(() => ({kind: 'page', message, picture: message.thumbImageUrl}), message.webpageUrl),
  async openWXApp() {
    checkAccess();
    void visit({kind: 'home'});
    return true;
  },
  async launchMiniProgram(message: MiniProgramMessage): Promise<WeChatResult> {
    checkAccess();
    // The native side does not accept the type as a string, and account ids begin with "gh_".
    const isValid = [0, 1, 2].includes(message.miniProgramType) && message.userName.startsWith('gh_');
    if (isValid) void visit({kind: 'miniProgram', message});
    return {errCode: isValid ? ErrCode.OK : ErrCode.FAILED};
  },
};
