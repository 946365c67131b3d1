// The messages that are passed to the chat apps.
import type {QQMessage} from '../../../modules/QQModule';
import type {ImageMessage, WebpageMessage} from '../../../modules/WeChatModule';
import {Config} from '#/common/Config';
import {QQShareTypes} from '#/data/DataType';
import {ShareChannelSubtype} from '#/data/Enumerations';
import type {ShareChannel, ShareExtInfo} from '#/data/types/sharing';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';

const onCdn = (path = '') => Config.CDN_URL + path;
const withChannel = ({url = '', channel_type}: ShareChannel) => `${url}&share_channel=${channel_type}`;
const headImage = () => `&headImage=${encodeURIComponent(StoreManager.getInstance().getUserInfo().headimgurl)}`;

/** Pages about a challenge load the child's data themselves. */
async function weChatLink(channel: ShareChannel) {
  const report = (await ShareManager.getInstance().getRecentLearningRepot()) ?? null;
  const link = withChannel(channel);
  return channel.url?.includes('challenge') ? link : `${link}${headImage()}&report=${JSON.stringify(report)}`;
}

export const weChatPage = async (channel: ShareChannel, scene: number): Promise<WebpageMessage> => ({
  title: channel.title ?? '',
  description: channel.subtitle ?? '',
  thumbImageUrl: onCdn(channel.icon),
  webpageUrl: encodeURI(await weChatLink(channel)),
  scene,
});

/** For a scene without a captured poster: the background picture of its poster. */
export const weChatPicture = ({posterImage}: ShareExtInfo, scene: number): ImageMessage => ({
  imageUrl: onCdn(posterImage),
  scene,
});

export function qqMessage(channel: ShareChannel, picture: string, {report}: ShareExtInfo): QQMessage {
  if (channel.subtype === ShareChannelSubtype.POSTER) return {type: QQShareTypes.IMAGE, imageUrl: picture};
  return {
    type: QQShareTypes.NEWS,
    title: channel.title ?? '',
    description: channel.subtitle ?? '',
    imageUrl: onCdn(channel.icon),
    webpageUrl: `${withChannel(channel)}${headImage()}&report=${encodeURIComponent(JSON.stringify(report ?? null))}`,
  };
}
