import {device} from '../libraries/device';

const {settings} = device;

/** The system asks the person, unless they have answered before. */
export async function mayUseCamera() {
  if (settings.camera === 'unasked') device.set({camera: 'asking'});
  if (settings.camera !== 'asking') return settings.camera === 'allowed';
  return new Promise<boolean>(resolve => {
    const stop = device.watch(() => {
      if (settings.camera === 'asking') return;
      stop();
      resolve(settings.camera === 'allowed');
    });
  });
}
