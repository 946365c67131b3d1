/// <reference types="node" />
import {createHash} from 'node:crypto';
import type {Dependency, PackRecord} from '#/data/types/resources';
import type {Output} from '../Output';
import type {ByLanguage} from '../questions/types';
import {Ledger} from './Ledger';
import {zip} from './zip';

export type Language = keyof ByLanguage;
export const languages: readonly Language[] = ['zh', 'en'];

const SHIPPED = 'content/out/package';
/** What the English build carries in place of a shipped file of the same path. */
const SHIPPED_EN = 'content/out/package.en';

const md5 = (bytes: string | Uint8Array) => createHash('md5').update(bytes).digest('hex');

/** Files of one pack that are made for both languages alike, or for one of them. */
type PackFile = {name: string; text: string; language?: Language};

/** Everything that the app downloads by the record of a pack: the files, the records, and copies that ship with the app. */
export class Packs {
  readonly ledger: Ledger;
  private readonly records: Record<Language, Record<string, PackRecord>> = {zh: {}, en: {}};
  /** Contents by their place on the CDN. */
  private readonly files = new Map<string, string | Uint8Array>();

  constructor(private readonly output: Output) {
    this.ledger = new Ledger(output);
  }

  private publish(bytes: string | Uint8Array, type: string) {
    const sum = md5(bytes);
    const place = `packs/${sum}.${type}`;
    this.files.set(place, bytes);
    return {file_type: type, package: place, md5: sum};
  }

  /** A game of the engine. Its package holds settings and no code. */
  game(key: string, settings: object): Dependency {
    const contents = (version: number) => zip({'game.json': JSON.stringify(settings), 'version.json': String(version)});
    const version = this.ledger.version(`game ${key}`, md5(contents(0)));
    return {
      type: 'cocos',
      game_key: key,
      ...this.publish(contents(version), 'zip'),
      version,
      diff: {},
      extra: {isLandScape: false},
    };
  }

  file(pack: number, {name, text, language}: PackFile): Dependency {
    const version = this.ledger.version(`${pack}/${name}${language ? ` ${language}` : ''}`, md5(text));
    return {file_name: name, ...this.publish(text, 'json'), version};
  }

  /** A folder of the pack, packed. */
  folder(pack: number, name: string, files: Record<string, Uint8Array>): Dependency {
    const bytes = zip(files);
    const version = this.ledger.version(`${pack}/${name}/`, md5(bytes));
    return {unzip_path: `resource_${pack}/${name}`, ...this.publish(bytes, 'zip'), version, diff: {}};
  }

  /** The same pack for both languages. */
  add(id: number, dependencies: Dependency[]) {
    const version = this.ledger.version(`pack ${id}`, md5(JSON.stringify(dependencies)));
    const record: PackRecord = {resource_id: id, version, dependencies};
    for (const language of languages) this.records[language][id] = record;
  }

  /**
   * A pack of trees, by file name. All carry the version of the pack: the app fetches the pack again as long as its tree
   * has a lower one, and a tree that is laid over another brings its own along.
   */
  addTrees<T extends Record<string, {version: number}>>(
    id: number,
    trees: T,
    others: Dependency[],
    language: Language,
  ): T {
    const version = this.ledger.version(`pack ${id} ${language}`, md5(JSON.stringify([trees, others])));
    const stamped = Object.fromEntries(Object.entries(trees).map(([name, tree]) => [name, {...tree, version}])) as T;
    const files = Object.entries(stamped).map(([name, tree]) =>
      this.file(id, {name, text: JSON.stringify(tree), language}),
    );
    this.records[language][id] = {resource_id: id, version, dependencies: [...files, ...others]};
    return stamped;
  }

  /** `shipped` packs are complete in the installed app; each costs a question to the server at every start. */
  async write(shipped: number[]) {
    for (const [place, bytes] of this.files) await this.output.write(`content/out/cdn/${place}`, bytes);
    for (const language of languages) {
      const records = this.records[language];
      await this.output.write(`content/out/server/base/packs_${language}.json`, JSON.stringify(records));
      const manifest = Object.fromEntries(shipped.flatMap(id => (records[id] ? [[id, records[id]]] : [])));
      await this.output.write(
        `${SHIPPED}/local_assets/config/all_resource_info_${language}.json`,
        JSON.stringify(manifest),
      );
      for (const record of Object.values(manifest)) await this.ship(record, language);
    }
    await this.ledger.write();
  }

  private async ship({resource_id, dependencies}: PackRecord, language: Language) {
    const alike = this.records.zh[resource_id] === this.records.en[resource_id];
    const folder = alike || language === 'zh' ? SHIPPED : SHIPPED_EN;
    for (const {type, file_name, md5: sum, file_type, package: place} of dependencies) {
      const bytes = this.files.get(place)!;
      if (type === 'cocos') await this.output.write(`${SHIPPED}/local_assets/resources/${sum}.${file_type}`, bytes);
      if (!file_name) continue;
      const pack = `local_assets/resources_in_writablepath/ResourcePack/resource_${resource_id}`;
      await this.output.write(`${folder}/${pack}/${file_name}`, bytes);
    }
  }
}
