import {Config} from '#/common/Config';
import {HEAD_IMG_BASE_URL} from '#/common/Constants';

/** The address of a kid's head, which the server tells by its file name. */
export const headPicture = (name: string) => Config.CDN_URL + HEAD_IMG_BASE_URL + name;
