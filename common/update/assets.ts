// Where the pictures and other files from updates are stored, and how the app finds them.
import {Image, type ImageResolvedAssetSource} from 'react-native';
import blob from 'react-native-blob-util';
import {attempt} from 'es-toolkit';
import {moveFile} from '../files';
import {platform} from '../platform';
import {storage} from '../storege';
import {checkDir, getWritablePath, OUTSIDE_FOLDER, UPDATE_FOLDER} from './folders';

const {fs} = blob;
const UPDATE_LOCAL_ASSETS_MAP_KEY = 'store_rn_update_local_assets_map';

/**
 * Maps each asset from an update to the folder of the package version that contained it last. An unreadable map counts
 * as empty, because every start reads it.
 */
export function getAssetsMap(): Record<string, string> {
  const [, map] = attempt(() => JSON.parse(storage.getString(UPDATE_LOCAL_ASSETS_MAP_KEY) ?? '{}'));
  return map ?? {};
}

export const clearAsssetsMap = () => storage.setOrThrow(UPDATE_LOCAL_ASSETS_MAP_KEY, '{}');

/** The keys of `diffFile` are the assets that the package in `folder` contains. */
export function updateAssetsMap(diffFile: object | undefined, folder: string) {
  if (!diffFile) return;
  const brought = Object.fromEntries(Object.keys(diffFile).map(asset => [asset, folder]));
  storage.setOrThrow(UPDATE_LOCAL_ASSETS_MAP_KEY, JSON.stringify({...getAssetsMap(), ...brought}));
}

/** Removes the assets whose folder begins with `start`. */
export function forgetAssets(start: string) {
  const others = Object.entries(getAssetsMap()).filter(([, folder]) => !folder.startsWith(start));
  storage.setOrThrow(UPDATE_LOCAL_ASSETS_MAP_KEY, JSON.stringify(Object.fromEntries(others)));
}

async function mvDir(source: string, target: string): Promise<true> {
  await checkDir(target);
  if (!(await fs.isDir(source))) throw new Error('参数要是目录');
  const move = ({type, path, filename}: {type: string; path: string; filename: string}) =>
    (type === 'directory' ? mvDir : moveFile)(path, `${target}/${filename}`);
  await Promise.all((await fs.lstat(source)).map(move));
  return true;
}

/** Moves the shared assets to the folder where all packages find them. */
export async function moveAssetsOutsideSrc(folder: string) {
  const source = `${folder}/${OUTSIDE_FOLDER}`;
  if (await fs.isDir(source)) await mvDir(source, getWritablePath(`${UPDATE_FOLDER}/${OUTSIDE_FOLDER}`));
}

/** Missing in React Native's types. */
type Picture = {
  jsbundleUrl?: string | null;
  isLoadedFromFileSystem(): boolean;
  drawableFolderInBundle(): ImageResolvedAssetSource;
  scaledAssetURLNearBundle(): ImageResolvedAssetSource;
  resourceIdentifierWithoutScale(): ImageResolvedAssetSource;
};
type Resolve = typeof Image.resolveAssetSource & {
  setCustomSourceTransformer(find: (picture: Picture) => ImageResolvedAssetSource | undefined): void;
};

/**
 * Makes a phone find the pictures from updates and those shipped with the app. Called before a package runs: what is
 * installed later is used from the next start on. In a browser, the server has all pictures.
 */
export function findPictures() {
  const folders = getAssetsMap();
  const resolve = Image.resolveAssetSource as Resolve | undefined;
  resolve?.setCustomSourceTransformer(picture => {
    const source = platform.name === 'ios' ? picture.scaledAssetURLNearBundle() : picture.drawableFolderInBundle();
    const name = source.uri.slice((picture.jsbundleUrl ?? 'file://').length);
    const isShared = `${OUTSIDE_FOLDER}/${name}` in folders;
    const folder = folders[name] ?? (isShared ? `${UPDATE_FOLDER}/${OUTSIDE_FOLDER}` : undefined);
    if (folder) return {...source, uri: `file://${getWritablePath(`${folder}/${name}`)}`};
    // React Native would look for it beside the start-up package, but an installed one has only its own pictures there.
    if (!picture.isLoadedFromFileSystem()) return undefined;
    if (platform.name === 'android') return picture.resourceIdentifierWithoutScale();
    return {...source, uri: `file://${fs.dirs.MainBundleDir}/${name}`};
  });
}
