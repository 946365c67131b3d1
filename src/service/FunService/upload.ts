import {XlogModule} from '../../../modules/XlogModule';
import {askPhone} from '../../../common/askPhone';
import {settings} from '../../../common/settings';
import {post, uploadFile} from '#/service/HttpService';
import {store} from '#/state/DataStore';
import {formatDate} from '#/utils/Utils';

/** Permission to upload one file to the object storage. */
interface UploadToken {
  host: string;
  /** The user's own, with "/" at the end. */
  dir: string;
  accessid: string;
  policy: string;
  signature: string;
}

export const getFilename = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/** With the time, because the phone reuses the names of its log files. */
const logName = (path: string) => getFilename(path).replace('.xlog', `-${formatDate(new Date(), 'hh-mm-ss-S')}.xlog`);

async function storeFile(path: string, name: string, complaint: string) {
  const {data: token} = await post<UploadToken>('/get_user_oss_upload_token');
  if (!token) return undefined;
  const {host, dir, accessid, policy, signature} = token;
  const fields = {success_action_status: '200', OSSAccessKeyId: accessid, policy, signature, key: dir + name};
  try {
    const answer = await uploadFile(host, path, name, fields);
    // On Android a refused upload resolves with undefined, an accepted one with a text, which may be empty.
    if (answer === undefined) throw new Error('The storage refuses the file');
  } catch (error) {
    console.warn(complaint, error);
    throw error;
  }
  return `${host}/${dir}${name}`;
}

/** Resolves with the address of the stored file, or with undefined if the server allows no upload. */
export const uploadScreenShot = (path: string) => storeFile(path, getFilename(path), 'upload image error: ');
/** The same for a log file. */
export const uploadLogFile = (path: string) => storeFile(path, logName(path), 'upload logfile error: ');

/** Uploads to the developers' log server, after writing all pending log lines. */
export async function uploadXLogFile(path: string) {
  await askPhone(() => XlogModule?.appenderFlush?.(true));
  const {user_code = ''} = store.getState().user;
  return uploadFile(`${settings.log}/6695/app_xlog`, path, logName(path), {log_uid: user_code});
}
