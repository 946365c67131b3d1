import type {Properties} from './names';

/** Attribution events of the English build; no service takes them. */
export function logEventToAppsFlyer(_eventName: string, _properties?: Properties) {}
