import {Config} from '#/common/Config';
import {HEAD_IMG_BASE_URL} from '#/common/Constants';

/** The address of a kid's head picture, of which the server sends only the file name. */
export const headPicture = (name: string) => Config.CDN_URL + HEAD_IMG_BASE_URL + name;
