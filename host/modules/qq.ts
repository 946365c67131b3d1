// The QQ SDK. QQ itself is a sheet of the device page, as WeChat is.
import type {QQMessage} from '../../modules/QQModule';
import {device} from '../libraries/device';
import {sharedFile, visitChat} from './chatVisit';

async function share(message: QQMessage) {
  if (!device.settings.qq) throw new Error('QQ is not installed.');
  const isSent = await (message.type === 'image'
    ? visitChat('qq', {kind: 'picture', message, picture: await sharedFile(message.imageUrl)})
    : visitChat('qq', {kind: 'page', message, picture: message.imageUrl}));
  if (!isSent) throw new Error('The share was cancelled.');
}

export const qq = {
  isQQInstalled: async () => device.settings.qq,
  shareToQQ: share,
  shareToQzone: share,
};
