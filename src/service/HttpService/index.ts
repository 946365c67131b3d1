// Follows the network from the first home screen on: bare, so that it signs up when this loads.
import './networkState';

export {get} from './get';
export {post, type Reply} from './post';
export {uploadFile, uploadFileAndroid, uploadFileIOS} from './upload';
