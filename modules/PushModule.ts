import {NativeModules} from 'react-native';

/** A notification that has arrived, or that the user has tapped. */
export type PushEvent = {
  notificationEventType?: 'notificationArrived' | 'notificationOpened';
  /** Only on a tapped notification that a phone maker's own channel has delivered. */
  platform?: unknown;
  /** Fields that the app's server has added; `url_scheme` is a link to open. */
  extras?: {url_scheme?: unknown};
};

export type PushEvents = {
  NotificationEvent: PushEvent;
  /** Only logged. */
  LocalNotificationEvent: unknown;
  /** Only logged. */
  CustomMessageEvent: unknown;
};

/** The push service, JPush. */
type Spec = {
  setLoggerEnable(isOn: boolean): void;
  /** Whether other apps may start this one to deliver messages. */
  enableAutoWakeup(isOn: boolean): void;
  /** `appKey`: 24 hexadecimal digits. */
  init(options: {appKey: string; channel: string; production: boolean}): void;
  /** `badge`: the count that the push server keeps; `appBadge`: the number on the launcher icon. */
  setBadge(badges: {badge: number; appBadge: number}): void;
  clearLocalNotifications(): void;
  /** The id is "" until the service has registered the device. */
  getRegistrationID(callback: (result?: {registerID: string}) => void): void;
};
export const PushModule: Partial<Spec> | undefined = NativeModules.PushModule;
