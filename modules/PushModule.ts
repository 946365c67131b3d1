import {NativeModules} from 'react-native';

/** A notification that has arrived, or that the person has tapped. */
export type PushEvent = {
  notificationEventType?: 'notificationArrived' | 'notificationOpened';
  /** Only on a tapped notification that a phone maker's own channel has delivered. */
  platform?: unknown;
  /** What the app's server has sent along. */
  extras?: {url_scheme?: unknown};
};

/** The module's events, for `listenToHost`. */
export const PushEventName = {
  notification: 'NotificationEvent',
  localNotification: 'LocalNotificationEvent',
  customMessage: 'CustomMessageEvent',
} as const;

/** The push service. A notification that is tapped while nobody listens is left under `STORE_JPUSH_NOTIFICATION`. */
type Spec = {
  setLoggerEnable(isOn: boolean): void;
  enableAutoWakeup(isOn: boolean): void;
  init(options: {appKey: string; channel: string; production: boolean}): void;
  setBadge(badges: {badge: number; appBadge: number}): void;
  clearLocalNotifications(): void;
  /** The id is empty until the service has registered the device. */
  getRegistrationID(callback: (result?: {registerID: string}) => void): void;
};
export const PushModule: Partial<Spec> | undefined = NativeModules.PushModule;
