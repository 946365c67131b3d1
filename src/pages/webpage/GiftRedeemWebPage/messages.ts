import Clipboard from '@react-native-clipboard/clipboard';
import {CommonActions} from '@react-navigation/native';
import {NotificationSettings} from '../../../../modules/NotificationSettings';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {callSafely} from '#/utils/callSafely';
import {isOwnOrigin} from '#/utils/isOwnOrigin';
import {readyNavigator} from '#/utils/NavigationUtils';
import {readPageMessage} from '#/utils/readPageMessage';
import {canParseToJSON} from '#/utils/Utils';

type Fields = Record<string, unknown>;

/** Handlers for the gift shop's messages, by `type`. */
const handlers: Record<string, (fields: Fields) => void> = {
  OpenPush: () => NotificationSettings?.openNotificationSettings?.(),
  CloseH5: () => readyNavigator()?.goBack(),
  CopyWechat({message}) {
    if (typeof message === 'string') Clipboard.setString(message);
  },
  /** The server already knows the change. */
  UpdateCoin({coin}) {
    const change = typeof coin === 'string' && coin.trim() ? Number(coin) : coin;
    if (typeof change !== 'number' || !Number.isFinite(change)) return;
    const rewards = RewardSystemManager.getInstance();
    rewards.updateLocalCurCoins(rewards.readCoins() + change);
  },
  JumpRnPage({page}) {
    if (typeof page === 'string') readyNavigator()?.dispatch(CommonActions.navigate(page));
  },
};

/** Ignores messages of foreign pages, to which links can lead the web view. */
export function takeMessage({data, url}: {data: string; url?: string}) {
  if (!isOwnOrigin(url) || !canParseToJSON(data)) return;
  const fields = readPageMessage(data);
  const type = String(fields.type);
  if (Object.hasOwn(handlers, type)) callSafely(handlers[type], fields);
}
