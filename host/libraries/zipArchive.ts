import {unzipSync} from 'fflate';
import * as files from './files';

type Progress = (event: {progress: number; filePath: string}) => void;
const listeners = new Set<Progress>();

/** A name without the UTF-8 mark comes byte by byte: back into bytes, and read in its own letters. */
const decode = (name: string, charset: string) =>
  /^[\x00-\xff]*$/.test(name)
    ? new TextDecoder(charset).decode(Uint8Array.from(name, character => character.charCodeAt(0)))
    : name;

/** All entries or none: a kill in the middle leaves no half folder. */
export async function unzip(source: string, target: string, charset = 'UTF-8') {
  const entries = Object.entries(unzipSync(await files.load(source)))
    .filter(([name]) => !name.endsWith('/'))
    .map(([name, bytes]): [string, files.Bytes] => [decode(name, charset), new Uint8Array(bytes)]);
  const outside = entries.find(([name]) => name.split(/[\\/]/).includes('..'));
  if (outside) throw new Error(`ERR_UNSAFE_PATH: ${outside[0]}`);
  await files.write(entries.map(([name, bytes]) => [`${target}/${name}`, bytes]));
  for (const listener of listeners) listener({progress: 1, filePath: source});
  return target;
}

/** The archive lies among the files shipped with the app. */
export const unzipAssets = (path: string, target: string) => unzip(`asset:/${path}`, target);

export function subscribe(listener: Progress) {
  listeners.add(listener);
  return {remove: () => void listeners.delete(listener)};
}
