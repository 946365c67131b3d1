import {Config} from '#/common/Config';

/** The address of a file that the server names: a web address, or a path below the CDN. */
export const serverPicture = (path: string) => (path.startsWith('http') ? path : Config.CDN_URL + path);
