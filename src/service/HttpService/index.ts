export {get} from './get';
export {post, type Reply} from './post';
export {uploadFile, uploadFileAndroid, uploadFileIOS} from './upload';
