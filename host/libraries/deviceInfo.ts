import {device} from './device';

export const getVersion = () => device.version;
export const getBundleId = () => device.bundleId;
export const isTablet = () => device.settings.tablet;
export default {getVersion, getBundleId, isTablet};
