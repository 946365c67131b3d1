export {DownloadStatus} from './DownloadStatus';
export {PackDownload} from './PackDownload';
