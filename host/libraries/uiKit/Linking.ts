import {device} from '../device';

/** The native app declares it to the system, which hands such links back to it. */
const OWN_SCHEME = 'zavazedev:';

/** Returns false for an address without a scheme, and for schemes that only a web view supports. */
function hasApp(address: string) {
  const scheme = /^([a-z][\w+.-]*):/i.exec(address)?.[1]?.toLowerCase();
  if (scheme === 'weixin') return device.settings.weChat;
  if (scheme === 'itms-apps') return device.settings.platform === 'ios';
  return scheme !== undefined && !['javascript', 'data', 'file'].includes(scheme);
}

/** Links that leave the app are noted beside the phone. The tester's browser opens none of them. */
export const Linking = {
  canOpenURL: async (address: string) => hasApp(address),
  async openURL(address: string) {
    if (!hasApp(address)) throw new Error(`Could not open URL '${address}'`);
    device.note(`opens ${address}`);
    if (address.startsWith(OWN_SCHEME)) device.otherApps.open('link', address);
  },
  async openSettings() {
    device.note("opens the app's settings");
    device.openSettings();
  },
  getInitialURL: async () => device.otherApps.launchLink,
  addEventListener: (_type: 'url', listener: (event: {url: string}) => void) => ({
    remove: device.otherApps.onOpen('link', url => listener({url})),
  }),
};
