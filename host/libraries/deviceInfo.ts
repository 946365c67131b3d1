import {device} from './device';

export const getVersion = () => device.version;
export const getSystemVersion = () => device.settings.systemVersion;
export const getBundleId = () => device.bundleId;
export const isTablet = () => device.settings.tablet;
export const getModel = () => (device.settings.platform === 'ios' ? 'iPhone 12' : 'Phone');
export const getBrand = () => (device.settings.platform === 'ios' ? 'Apple' : 'Browser');
export default {getVersion, getSystemVersion, getBundleId, isTablet, getBrand, getModel};
