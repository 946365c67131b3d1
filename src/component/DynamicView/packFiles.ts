import {RESOURCE_IN_WRITABLEPATH_PATH, RESOURCE_PACK_PATH} from '#/common/Constants';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {readAnimation} from '#/utils/lottieFiles';

/** Relative to the documents folder, like all paths below. */
export const packFolder = (resourceId?: number | string) => `${RESOURCE_PACK_PATH}resource_${resourceId}/`;

/** The downloaded file, then its copy that ships with the app. */
export const downloadedOrShipped = (path: string) => [
  getWritablePath(path),
  getAssetsPath(RESOURCE_IN_WRITABLEPATH_PATH + path),
];

export const readLocalAnimation = (jsonPath: string, pictureFolder?: string) =>
  readAnimation(downloadedOrShipped(jsonPath), [
    ...(pictureFolder === undefined ? [] : downloadedOrShipped(pictureFolder)),
    getAssetsPath('anim/images'),
  ]);
