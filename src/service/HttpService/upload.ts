import blob from 'react-native-blob-util';
import {platform} from '../../../common/platform';
import {canParseToJSON} from '#/utils/Utils';
import {maskSecrets} from '#/utils/maskSecrets';

type Target = [address: string, path: string, name: string, fields: Record<string, string>];

/** The storage reads no field that comes after the file. */
async function send([address, path, filename, fields]: Target, type?: string) {
  const texts = Object.entries(fields).map(([name, data]) => ({name, data}));
  const file = {name: 'file', filename, type, data: blob.wrap(path)};
  const reply = await blob.fetch('POST', address, {}, [...texts, file]);
  return {info: reply.info(), body: await reply.text()};
}

function payload(body: string): unknown {
  if (!canParseToJSON(body)) return body;
  const reply = JSON.parse(body);
  return reply.data || reply;
}

/** Resolves with the server's answer, or with undefined if the server refuses the file. */
export async function uploadFileAndroid(...target: Target) {
  const {info, body} = await send(target, 'image/jpeg');
  if (info.status === 200) return payload(body);
  console.warn('uploadFile failed', JSON.stringify(maskSecrets({...info, body})));
  return undefined;
}

/** Resolves with the server's answer. Rejects with the status if the server refuses the file. */
export async function uploadFileIOS(...target: Target) {
  const {info, body} = await send(target);
  if (info.status === 200) return payload(body);
  console.warn('uploadFile failed, response status:', info.status);
  throw info.status;
}

export function uploadFile(...[address, path, name, fields]: Target) {
  if (platform.name === 'android') return uploadFileAndroid(address, path, name, fields);
  return uploadFileIOS(address, path.replace('file://', ''), name, fields);
}
