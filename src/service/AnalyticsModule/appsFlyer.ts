import type {Properties} from './names';

/** Attribution events of the English build. Not sent to any service. */
export function logEventToAppsFlyer(_eventName: string, _properties?: Properties) {}
