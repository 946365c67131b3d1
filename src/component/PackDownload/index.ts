export {CoursePack, type CoursePackHandle} from './CoursePack';
export {DownloadStatus} from '#/data/Enumerations';
export {PackDownload} from './PackDownload';
export {isPackOnDevice, PackFetch} from './PackFetch';
