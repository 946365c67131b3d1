import blob from 'react-native-blob-util';
import {getWritablePath} from '#/utils/FileUtils';

const {fs} = blob;

/** Below the documents folder. */
export const PREVIEW_FOLDER = 'SpinePreview';

/** A folder with the files of one skeleton. */
export type SpineItem = {
  folder: string;
  skeletonFileName: string;
  atlasFileName: string;
  /** Names of its animations. */
  actions: string[];
  skins: string[];
};

async function readSkeleton(folder: string): Promise<SpineItem | undefined> {
  const path = getWritablePath(`${PREVIEW_FOLDER}/${folder}`);
  const files = await fs.ls(path);
  if (!files.length) return undefined;
  const fileWith = (extension: string) => files.find(name => name.includes(extension)) ?? '';
  const [skeletonFileName, atlasFileName] = [fileWith('.json'), fileWith('.atlas')];
  const text: string = await fs.readFile(`${path}/${skeletonFileName}`, 'utf8');
  if (!text) return undefined;
  const {animations, skins}: {animations: object; skins: {name: string}[]} = JSON.parse(text);
  return {
    folder,
    skeletonFileName,
    atlasFileName,
    actions: Object.keys(animations),
    skins: skins.map(({name}) => name),
  };
}

/** The skeletons that testers have copied into the folder. Rejects if any of them is unreadable. */
export async function readSkeletons() {
  const items: SpineItem[] = [];
  for (const folder of await fs.ls(getWritablePath(PREVIEW_FOLDER))) {
    const item = await readSkeleton(folder);
    if (item) items.push(item);
  }
  return items;
}
