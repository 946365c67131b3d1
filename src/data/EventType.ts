/**
 * Names on the event bus by which the data resources report their start-up load. Nobody sends those of the
 * download, nor `UnzipStart` and `UnzipEnd`.
 */
export const EventType = {
  ResManager: {
    LoadStart: 'ResLoadStart',
    LoadError: 'ResLoadError',
    LoadEnd: 'ResLoadEnd',
    DownloadStart: 'ResDownloadStart',
    DownloadProgress: 'ResDownloadProgress',
    DownloadEnd: 'ResDownloadEnd',
    UnzipStart: 'ResUnzipStart',
    UnzipProgress: 'ResUnzipProgress',
    UnzipEnd: 'ResUnzipEnd',
  },
} as const;
