/**
 * Names on the event bus by which the data resources report their start-up load. Those of the download, `UnzipStart`
 * and `UnzipEnd` are never sent.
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
