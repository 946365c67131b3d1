import {device} from './device';
import * as files from './files';

/** The album is a line on the device page. */
export const CameraRoll = {
  async saveAsset(address: string, _options: {type: 'photo'}) {
    if (device.lacksStoragePermission) throw new Error('Permission denied');
    const path = address.replace('file://', '');
    const {length} = await files.load(path);
    device.note(`saves ${path} to the album (${length} bytes)`);
  },
};
