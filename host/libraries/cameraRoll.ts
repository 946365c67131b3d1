import {device} from './device';
import * as files from './files';

/** The album is on the device page, which outlives the app. */
export const CameraRoll = {
  async saveAsset(address: string, _options: {type: 'photo'}) {
    if (device.lacksStoragePermission) throw new Error('Permission denied');
    if (device.settings.platform === 'ios' && device.settings.refusesPermissions) {
      throw new Error('Access to photo library was denied');
    }
    const path = address.replace('file://', '');
    const bytes = await files.load(path);
    device.note(`saves ${path} to the album (${bytes.length} bytes)`);
    device.keepPicture(new Blob([bytes], {type: 'image/png'}));
    if (device.settings.platform !== 'ios' || device.settings.storagePermission) return;
    // The library reads the picture back, which the person allows separately.
    const error = new Error('Unknown error from a native module');
    throw Object.assign(error, {code: 'E_UNABLE_TO_SAVE', domain: 'RCTErrorDomain'});
  },
};
