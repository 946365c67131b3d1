import {NativeModules} from 'react-native';

export type AnalyticsEvent = {
  eventName: string;
  properties: Record<string, unknown>;
  /** Unix time in ms, for an event that is sent later. */
  time?: number;
  timeZone?: string;
};

/** The analytics service, ThinkingData. It adds the current super properties to every event. */
type Spec = {
  /** `receiver`: the address that events are sent to. */
  init(appId: string, receiver: string): Promise<void>;
  track(event: AnalyticsEvent): Promise<void>;
  /** Recorded once per device: later calls with the same name do nothing. */
  trackFirst(eventName: string, properties: Record<string, unknown>): Promise<void>;
  /** Sets properties of the user's profile. */
  userSet(properties: Record<string, unknown>): Promise<void>;
  /** Sets only those properties that have no value yet. */
  userSetOnce(properties: Record<string, unknown>): Promise<void>;
  login(accountId: string): Promise<void>;
  /** Merged into the existing ones. */
  setSuperProperties(properties: Record<string, unknown>): Promise<void>;
  unsetSuperProperty(name: string): Promise<void>;
  getDeviceId(): Promise<string>;
  getDistinctId(): Promise<string>;
};
export const ThinkingDataModule: Partial<Spec> | undefined = NativeModules.ThinkingDataModule;
