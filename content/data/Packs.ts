/// <reference types="node" />
import path from 'node:path';
import type {Dependency, PackRecord} from '#/data/types/resources';
import type {Output} from '../Output';
import type {ByLanguage, GameSettings} from '../questions/types';
import {type Cdn, md5, SHIPPED} from './Cdn';

export type Language = keyof ByLanguage;
export const languages: readonly Language[] = ['zh', 'en'];

/** Files that the English build ships in place of those with the same path. */
const SHIPPED_EN = 'content/out/package.en/local_assets';

/** Files of one pack that are made for both languages alike, or for one of them. */
type PackFile = {name: string; text: string; type?: string; language?: Language};

/** The packs of one edition: the records by which the app downloads them, and copies that ship with it. */
export class Packs {
  private readonly records: Record<Language, Record<string, PackRecord>> = {zh: {}, en: {}};

  /** The files of folders that ship unpacked, by the path of their package. */
  private readonly unpacked = new Map<string, Record<string, Uint8Array>>();

  constructor(private readonly cdn: Cdn) {}

  /** A game of the engine. Its package holds settings and no code. */
  game(key: string, settings: GameSettings): Dependency {
    const contents = (version: number) => ({'game.json': JSON.stringify(settings), 'version.json': String(version)});
    return {type: 'cocos', game_key: key, ...this.cdn.addZip(`game ${key}`, contents), extra: {isLandScape: false}};
  }

  file(pack: number, {name, text, type = 'json', language}: PackFile): Dependency {
    const version = this.cdn.version(`${pack}/${name}${language ? ` ${language}` : ''}`, md5(text));
    return {file_name: name, file_type: type, ...this.cdn.add(text, type), version};
  }

  /** A folder of the pack, as a zip. */
  folder(pack: number, name: string, files: Record<string, Uint8Array>): Dependency {
    return {unzip_path: `resource_${pack}/${name}`, ...this.cdn.addZip(`${pack}/${name}/`, () => files)};
  }

  /** A folder ("" for the pack's own) that is already unpacked in the installed app if the pack ships. */
  shippedFolder(pack: number, name: string, files: Record<string, Uint8Array>, language?: Language): Dependency {
    const archive = this.cdn.addZip(`${pack}/${name}/ ${language ?? ''}`, () => files);
    this.unpacked.set(archive.package, files);
    return {unzip_path: `resource_${pack}/${name}`, ...archive};
  }

  /** Adds a pack for both languages, or only for the language `only`. */
  add(id: number, dependencies: Dependency[], only?: Language) {
    const version = this.cdn.version(`pack ${id}${only ? ` ${only}` : ''}`, md5(JSON.stringify(dependencies)));
    const record: PackRecord = {resource_id: id, version, dependencies};
    for (const language of only ? [only] : languages) this.records[language][id] = record;
  }

  /**
   * Adds a pack of trees, by file name. All trees get the version of the pack, because the app refetches the pack while
   * its tree has a lower version, and a tree that is merged into another brings its version along.
   */
  addTrees<T extends Record<string, {version: number}>>(
    id: number,
    trees: T,
    others: Dependency[],
    language: Language,
  ): T {
    const version = this.cdn.version(`pack ${id} ${language}`, md5(JSON.stringify([trees, others])));
    const stamped = Object.fromEntries(Object.entries(trees).map(([name, tree]) => [name, {...tree, version}])) as T;
    const files = Object.entries(stamped).map(([name, tree]) =>
      this.file(id, {name, text: JSON.stringify(tree), language}),
    );
    this.records[language][id] = {resource_id: id, version, dependencies: [...files, ...others]};
    return stamped;
  }

  recordsOf(language: Language) {
    return this.records[language];
  }

  /** Ships these packs complete with the app. Each one costs a request to the server at every start. */
  async ship(output: Output, ids: number[]) {
    for (const language of languages) {
      const records = this.records[language];
      const manifest = Object.fromEntries(ids.flatMap(id => (records[id] ? [[id, records[id]]] : [])));
      await output.write(`${SHIPPED}/config/all_resource_info_${language}.json`, JSON.stringify(manifest));
      for (const record of Object.values(manifest)) await this.shipFiles(output, record, language);
    }
  }

  private async shipFiles(output: Output, {resource_id, dependencies}: PackRecord, language: Language) {
    const alike = this.records.zh[resource_id] === this.records.en[resource_id];
    const folder = alike || language === 'zh' ? SHIPPED : SHIPPED_EN;
    for (const {type, file_name, unzip_path, package: place} of dependencies) {
      if (type === 'cocos') await this.cdn.ship(output, place);
      for (const [name, bytes] of Object.entries(this.unpacked.get(place) ?? {})) {
        await output.write(
          path.posix.join(folder, `resources_in_writablepath/ResourcePack/${unzip_path}`, name),
          bytes,
        );
      }
      if (!file_name) continue;
      await output.write(
        `${folder}/resources_in_writablepath/ResourcePack/resource_${resource_id}/${file_name}`,
        this.cdn.read(place),
      );
    }
  }
}
