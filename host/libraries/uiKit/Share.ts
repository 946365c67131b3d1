import {device} from '../device';
import {Alert} from './Alert';

type Content = {title?: string; message?: string; url?: string};

/** The system's share sheet. Android passes on the message only, and does not report whether it was shared. */
export const Share = {
  sharedAction: 'sharedAction',
  dismissedAction: 'dismissedAction',
  async share({title, message, url}: Content) {
    if (typeof url !== 'string' && typeof message !== 'string') {
      throw new Error('At least one of URL or message is required');
    }
    const isAndroid = device.settings.platform === 'android';
    if (!isAndroid && device.settings.platform !== 'ios') throw new Error('Unsupported platform');
    const handed = isAndroid ? [message] : [message, url];
    const text = handed.filter(Boolean).join('\n');
    const choice = new Promise<string>(resolve => {
      const share = () => {
        device.note(`shares: ${text}`);
        resolve(Share.sharedAction);
      };
      Alert.alert((isAndroid && title) || 'Share', text, [
        {text: 'Share', onPress: share},
        {text: 'Cancel', onPress: () => resolve(Share.dismissedAction)},
      ]);
    });
    return {action: isAndroid ? Share.sharedAction : await choice};
  },
};
