import blob from 'react-native-blob-util';
import type {AnimationObject} from 'lottie-react-native';
import {attemptAsync, isPlainObject} from 'es-toolkit';
import {joinInside} from '../../common/files';
import {getFileExtension} from './FileUtils';

const {fs} = blob;

const isAnimation = (value: unknown): value is AnimationObject => isPlainObject(value) && Array.isArray(value.layers);

/** Reads the first of these files that can be read. `exists` is no help: on Android it misses compressed assets. */
export async function readFirst(paths: string[], encoding: 'utf8' | 'base64'): Promise<string | undefined> {
  for (const path of paths) {
    const [, content] = await attemptAsync(() => fs.readFile(path, encoding));
    if (typeof content === 'string') return content;
  }
  return undefined;
}

/** The native players load pictures from the app's assets only, so those in other folders become data URIs. */
async function embedPicture(asset: Record<string, unknown>, folders: string[]) {
  if (typeof asset.p !== 'string' || !asset.p || asset.p.startsWith('data:')) return asset;
  const name = asset.p;
  const data = await readFirst(
    folders.map(folder => joinInside(folder, name)),
    'base64',
  );
  if (data === undefined) return asset;
  const type = getFileExtension(name).toLowerCase().replace('jpg', 'jpeg');
  return {...asset, u: '', p: `data:image/${type};base64,${data}`, e: 1};
}

/** The same animation with each picture from the first of its folders that has it. */
export async function embedPictures(
  animation: AnimationObject,
  foldersOf: (picture: unknown) => string[],
): Promise<AnimationObject> {
  const assets = Array.isArray(animation.assets) ? animation.assets.filter(isPlainObject) : [];
  return {...animation, assets: await Promise.all(assets.map(asset => embedPicture(asset, foldersOf(asset.p))))};
}

/**
 * Loads a Lottie file from the first of `paths`, each picture from the first of `pictureFolders` that has it.
 * The name is new at every load, because the players cache compositions.
 */
export async function readAnimation(paths: string[], pictureFolders: string[]): Promise<AnimationObject> {
  const animation: unknown = JSON.parse((await readFirst(paths, 'utf8')) ?? 'null');
  if (!isAnimation(animation)) throw new Error(`No animation at ${paths[0]}`);
  return {...(await embedPictures(animation, () => pictureFolders)), nm: String(Date.now())};
}
