import {device} from '../device';

/** What leaves the app is written down beside the phone: nothing opens behind the tester's back. */
export const Linking = {
  canOpenURL: async (_address: string) => true,
  openURL: async (address: string) => device.note(`opens ${address}`),
  openSettings: async () => device.note("opens the app's settings"),
  getInitialURL: async (): Promise<string | null> => null,
  addEventListener: (_type: 'url', _listener: (event: {url: string}) => void) => ({remove() {}}),
};
