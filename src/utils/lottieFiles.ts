import blob from 'react-native-blob-util';
import type {AnimationObject} from 'lottie-react-native';
import {attemptAsync, isPlainObject} from 'es-toolkit';
import {joinInside} from '../../common/files';
import {getFileExtension} from './FileUtils';

const {fs} = blob;

const isAnimation = (value: unknown): value is AnimationObject => isPlainObject(value) && Array.isArray(value.layers);

/**
 * Returns the content of the first readable file. `exists` is not used, because on Android it misses compressed assets.
 */
export async function readFirst(paths: string[], encoding: 'utf8' | 'base64'): Promise<string | undefined> {
  for (const path of paths) {
    const [, content] = await attemptAsync(() => fs.readFile(path, encoding));
    if (typeof content === 'string') return content;
  }
  return undefined;
}

/** A transparent pixel. */
const NO_PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII=';

/**
 * Replaces a picture file by a data URI, and a missing one by a transparent pixel: iOS finds no picture files for an
 * animation, and Android's player, which gets no folder for them, would throw while drawing and crash the app.
 */
async function embedPicture(asset: Record<string, unknown>, folders: string[]) {
  const name = asset.p;
  if (typeof name !== 'string' || name.startsWith('data:')) return asset;
  const paths = name ? folders.map(folder => joinInside(folder, name)) : [];
  const data = await readFirst(paths, 'base64');
  const type = getFileExtension(name).toLowerCase().replace('jpg', 'jpeg');
  return {...asset, u: '', p: data === undefined ? NO_PICTURE : `data:image/${type};base64,${data}`, e: 1};
}

/** Embeds the animation's pictures, each from the first of its folders that has it. */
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
