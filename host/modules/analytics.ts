// The analytics service. The device page lists its events.
import type {AnalyticsEvent} from '../../modules/ThinkingDataModule';
import {device} from '../libraries/device';

type Properties = AnalyticsEvent['properties'];

let lasting: Properties = {};
const id = () => {
  const kept = localStorage.getItem('phone/analytics') ?? crypto.randomUUID();
  localStorage.setItem('phone/analytics', kept);
  return kept;
};
const onProfile = async (properties: Properties) => device.report({eventName: '(profile)', properties});
const seen = new Set<string>();

export const analytics = {
  init: async () => {},
  track: async (event: AnalyticsEvent) => device.report({...event, properties: {...lasting, ...event.properties}}),
  async trackFirst(eventName: string, properties: Properties) {
    if (seen.has(eventName)) return;
    seen.add(eventName);
    await analytics.track({eventName, properties});
  },
  userSet: onProfile,
  userSetOnce: onProfile,
  login: async (account: string) => onProfile({account}),
  async setSuperProperties(properties: Properties) {
    lasting = {...lasting, ...properties};
  },
  async unsetSuperProperty(name: string) {
    lasting = Object.fromEntries(Object.entries(lasting).filter(([key]) => key !== name));
  },
  getDeviceId: async () => id(),
  getDistinctId: async () => id(),
};
