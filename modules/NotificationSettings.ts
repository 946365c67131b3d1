import {NativeModules} from 'react-native';

type Spec = {
  /** True if the app may show notifications. */
  checkNotificationStatus(): Promise<boolean>;
  /** Opens the system's notification settings of this app. */
  openNotificationSettings(): void;
};
export const NotificationSettings: Partial<Spec> | undefined = NativeModules.NotificationSettings;
