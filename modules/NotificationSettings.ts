import {NativeModules} from 'react-native';

type Spec = {
  /** True when the app may show notifications. */
  checkNotificationStatus(): Promise<boolean>;
  openNotificationSettings(): void;
};
export const NotificationSettings: Partial<Spec> | undefined = NativeModules.NotificationSettings;
