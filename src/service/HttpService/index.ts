// Follows the network while the home screen is open. A bare import, so that it registers when this module loads.
import './networkState';

export {get} from './get';
export {post, type Reply} from './post';
export {uploadFile, uploadFileAndroid, uploadFileIOS} from './upload';
