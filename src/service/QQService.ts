import {askPhone} from '../../common/askPhone';
import {QQModule, type QQMessage} from '../../modules/QQModule';

/** The operations of the QQ SDK, which web pages may call too. On a phone without the SDK, QQ counts as missing. */
export const QQService = {
  isQQInstalled: async () => (await askPhone(() => QQModule?.isQQInstalled?.())) ?? false,
  shareToQQ: async (message: QQMessage) => QQModule?.shareToQQ?.(message),
  shareToQzone: async (message: QQMessage) => QQModule?.shareToQzone?.(message),
};
