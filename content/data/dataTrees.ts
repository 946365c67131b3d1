import {isPlainObject} from 'es-toolkit';
import type {VersionEntry, VersionObject} from '#/data/types/resources';
import {type Cdn, md5} from './Cdn';
import {gameTree} from './gameTree';
import type {Edition} from './next';
import type {Language} from './Packs';
import {Practice} from './practiceTree';
import {pack7z} from './sevenZip';

/** The app checks only the tree's version, so that also rises when a package changes. */
function versionObject(
  cdn: Cdn,
  name: string,
  tree: object,
  packages: Record<string, VersionEntry> = {},
): VersionObject {
  const text = JSON.stringify(tree);
  const version = cdn.version(name, md5(text + JSON.stringify(packages)));
  return {version, tree: {version, type: 'json', ...cdn.add(text, 'json')}, ...packages};
}

/** Big trees and their packages, each with a version of its own, by the names that the app asks for. */
export async function dataTrees(
  cdn: Cdn,
  language: Language,
  edition: Edition,
): Promise<Record<string, VersionObject>> {
  const practice = new Practice(language, edition);
  const sets = await pack7z(practice.plays);
  const problemSets = {
    version: cdn.version(`problem sets ${language}`, md5(sets)),
    type: '7z',
    ...cdn.add(sets, '7z'),
    diff: {},
  };
  return {
    fun_practice_press_tree: versionObject(cdn, `practice ${language}`, practice.tree, {problem_sets: problemSets}),
    velkor_press_tree: versionObject(cdn, `games ${language}`, gameTree(language, edition)),
  };
}

/** Places of the tree and the packages on the CDN. */
export const filesOf = (versions: VersionObject) =>
  Object.values(versions).flatMap(entry => (isPlainObject(entry) ? [String(entry.package)] : []));
