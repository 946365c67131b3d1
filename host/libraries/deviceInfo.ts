import {device} from './device';

export const getVersion = () => device.version;
export const getSystemVersion = () => device.settings.systemVersion;
export const getBundleId = () => device.bundleId;
export const isTablet = () => device.settings.tablet;
export const getModel = () => (device.settings.platform === 'ios' ? 'iPhone 12' : 'Phone');
export const getDeviceId = () => (device.settings.platform === 'ios' ? 'iPhone13,2' : 'browser');
export const getUniqueIdSync = () => 'browser-device';
export const getBrand = () => (device.settings.platform === 'ios' ? 'Apple' : 'Browser');
export const supported64BitAbisSync = () => (device.settings.abi === '64' ? ['arm64-v8a'] : []);
export const getUserAgentSync = () => {
  const {systemVersion, webView} = device.settings;
  return `Mozilla/5.0 (Linux; Android ${systemVersion}; Phone) AppleWebKit/537.36 ${webView} Mobile Safari/537.36`;
};
/** Android returns the address only on Wi-Fi. */
export const getIpAddress = async () => (device.settings.network === 'wifi' ? '192.168.1.20' : 'unknown');
export const getUserAgent = async () => getUserAgentSync();
export const getManufacturer = async () => device.settings.manufacturer;
export const getAndroidId = async () => 'browser-device';
export default {
  getVersion,
  getSystemVersion,
  getBundleId,
  isTablet,
  getBrand,
  getModel,
  getDeviceId,
  getUniqueIdSync,
  supported64BitAbisSync,
  getUserAgentSync,
  getIpAddress,
  getUserAgent,
  getManufacturer,
  getAndroidId,
};
