import {unzipSync} from 'fflate';
import {device} from './device';
import * as files from './files';

type Progress = (event: {progress: number; filePath: string}) => void;
const listeners = new Set<Progress>();
const isIos = () => device.settings.platform === 'ios';

/** A name without the UTF-8 flag arrives as Latin-1. It stays unchanged if its bytes are invalid in the charset. */
function decode(name: string, charset: string) {
  if (!/^[\x00-\xff]*$/.test(name)) return name;
  const bytes = Uint8Array.from(name, character => character.charCodeAt(0));
  const decoded = new TextDecoder(charset).decode(bytes);
  return decoded.includes('\ufffd') ? name : decoded;
}

function report(progress: number, filePath: string) {
  for (const listener of listeners) listener({progress, filePath});
}

/** All entries or none: a kill in the middle leaves no half folder. */
async function extract(source: string, target: string, charset: string) {
  const entries = Object.entries(unzipSync(await files.load(source)))
    .filter(([name]) => !name.endsWith('/'))
    .map(([name, bytes]): [string, files.Bytes] => [decode(name, charset), new Uint8Array(bytes)]);
  const outside = entries.find(([name]) => name.split(/[\\/]/).includes('..'));
  if (outside) throw new Error(`ERR_UNSAFE_PATH: ${outside[0]}`);
  // Android's events name the archive, those of iOS the entry that was written last.
  report(0, isIos() ? '' : source);
  await files.write(entries.map(([name, bytes]) => [`${target}/${name}`, bytes]));
  entries.forEach(([name], i) => report((i + 1) / entries.length, isIos() ? name : source));
  return target;
}

/** Both native modules unpack one archive at a time. */
let queue: Promise<unknown> = Promise.resolve();

export async function unzip(source: string, target: string, charset = 'UTF-8') {
  if (isIos() && !/^utf-?8$/i.test(charset)) {
    throw new Error(`charset '${charset}' is not supported on iOS (UTF-8 only)`);
  }
  const done = queue.then(() => extract(source, target, charset));
  queue = Promise.allSettled([done]);
  return done;
}

/** The archive lies among the files shipped with the app. */
export const unzipAssets = (path: string, target: string) => unzip(`asset:/${path}`, target);

export function subscribe(listener: Progress) {
  listeners.add(listener);
  return {remove: () => void listeners.delete(listener)};
}
