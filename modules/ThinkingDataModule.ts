import {NativeModules} from 'react-native';

export type AnalyticsEvent = {
  eventName: string;
  properties: Record<string, unknown>;
  /** When it happened, for an event that is sent later. */
  time?: number;
  timeZone?: string;
};

/** The analytics service. It adds the super properties of the moment to every event. */
type Spec = {
  init(appId: string, receiver: string): Promise<void>;
  track(event: AnalyticsEvent): Promise<void>;
  /** Kept once per device. */
  trackFirst(eventName: string, properties: Record<string, unknown>): Promise<void>;
  userSet(properties: Record<string, unknown>): Promise<void>;
  userSetOnce(properties: Record<string, unknown>): Promise<void>;
  login(accountId: string): Promise<void>;
  setSuperProperties(properties: Record<string, unknown>): Promise<void>;
  unsetSuperProperty(name: string): Promise<void>;
  getDeviceId(): Promise<string>;
  getDistinctId(): Promise<string>;
};
export const ThinkingDataModule: Partial<Spec> | undefined = NativeModules.ThinkingDataModule;
