import {uniq} from 'es-toolkit';
import {getWritablePath} from '../../common/update/folders';
import type {Skeleton} from '../../content/motion/spine/format';
import {RESOURCE_IN_WRITABLEPATH_PATH} from '#/common/Constants';
import {address, exists, isFolder, load} from '../libraries/files';
import {parseAtlas, type Region} from './atlas';

type FigureFiles = {assetsPath: string; skeletonFileName: string; atlasFileName: string};
/** A skeleton with its pictures. A sheet is drawn once the browser has decoded it. */
export type Figure = {skeleton: Skeleton; regions: Map<string, Region>; sheets: Map<string, HTMLImageElement>};

const readText = async (path: string) => new TextDecoder().decode(await load(path));

/** Rejects when a file is missing or unreadable. */
export async function loadFigure({assetsPath, skeletonFileName, atlasFileName}: FigureFiles): Promise<Figure> {
  const own = getWritablePath(assetsPath.slice(1));
  const folder = (await isFolder(own)) ? own : `asset:/${RESOURCE_IN_WRITABLEPATH_PATH}${assetsPath}`;
  const [json, atlas] = await Promise.all([readText(folder + skeletonFileName), readText(folder + atlasFileName)]);
  const regions = parseAtlas(atlas);
  const sheets = new Map<string, HTMLImageElement>();
  for (const name of uniq([...regions.values()].map(({sheet}) => sheet))) {
    if (!(await exists(folder + name))) throw new Error(`no such file: ${folder}${name}`);
    sheets.set(name, Object.assign(new Image(), {src: address(folder + name)}));
  }
  return {skeleton: {slots: [], skins: [], animations: {}, ...JSON.parse(json)}, regions, sheets};
}
