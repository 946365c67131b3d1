export {CoursePack, type CoursePackHandle} from './CoursePack';
export {DownloadStatus} from './DownloadStatus';
export {PackDownload} from './PackDownload';
export {isPackOnDevice, PackFetch} from './PackFetch';
