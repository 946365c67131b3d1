// Screenshots. The device page takes them as a user does, and the app is notified while it listens.
import {device} from '../libraries/device';
import * as files from '../libraries/files';
import {screenCaptureEvents} from '../libraries/nativeEvents';
import {drawScreen} from '../libraries/viewShot';

/** Android's public one. */
const SCREENSHOTS = '/data/public/Pictures/Screenshots';
const CACHE = '/data/cache/ScreenCapture';

let isListening = false;

async function save(folder: string) {
  const picture = await drawScreen('image/png');
  const path = `${folder}/Screenshot_${Date.now()}.png`;
  await files.write([[path, new Uint8Array(await picture.arrayBuffer())]]);
  return {path, picture};
}

globalThis.addEventListener?.('screenshot', async () => {
  const {path, picture} = await save(SCREENSHOTS);
  device.keepPicture(picture);
  if (isListening) screenCaptureEvents.send('ScreenCapture', {uri: path});
});

export const screenCapture = {
  ...screenCaptureEvents.counters,
  startListener(_keywords: string) {
    isListening = true;
  },
  stopListener() {
    isListening = false;
  },
  clearCache: async () => files.remove(CACHE),
  screenCapture: async (_withStatusBar: boolean) => (await save(CACHE)).path,
};
