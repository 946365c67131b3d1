// The web view's own module: on Android it installs a web kernel from a file that the app has fetched.
import {device} from '../libraries/device';
import * as files from '../libraries/files';
import {webViewEvents} from '../libraries/nativeEvents';

/** In ms. */
const INSTALLATION_TIME = 3000;
/** Any other code than 200 is a failure; this one is for a file that is not there. */
const NO_FILE = 404;

let installed = '';

export const webView = {
  ...webViewEvents.counters,
  initTBSX5({installLocalTbsCore: {version, path}}: {installLocalTbsCore: {version: number; path: string}}) {
    device.note(`installs the web kernel ${path.split('/').at(-1)}`);
    setTimeout(async () => {
      const code = (await files.exists(path)) ? device.settings.kernelState : NO_FILE;
      if (code === 200) installed = String(version);
      device.note(`web kernel: ${code}`);
      webViewEvents.send('onInstallFinish', code);
    }, INSTALLATION_TIME);
  },
  getIsInitX5Environment: async () => installed !== '',
  getTbsVersion: async () => installed,
};
