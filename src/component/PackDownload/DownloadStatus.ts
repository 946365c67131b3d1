import type {ValueOf} from '#/common/ValueOf';

export const DownloadStatus = {NoDownload: 0, Downloading: 1, FinishDownload: 2} as const;
export type DownloadStatus = ValueOf<typeof DownloadStatus>;
