/// <reference types="node" />
import {createHash} from 'node:crypto';
import {isEqual} from 'es-toolkit';
import type {DiffPackage} from '#/data/types/resources';
import type {Output} from '../Output';
import type {Ledger} from './Ledger';
import {zip} from './zip';

export const SHIPPED = 'content/out/package/local_assets';

type Contents = Record<string, string | Uint8Array>;

export const md5 = (bytes: string | Uint8Array) => createHash('md5').update(bytes).digest('hex');

/** The files of one edition that the app downloads, named by their md5. */
export class Cdn {
  private readonly files = new Map<string, string | Uint8Array>();
  private readonly archives = new Map<string, {version: number; contents: Contents}>();

  /** `first`: the edition that this one follows. */
  constructor(
    private readonly ledger: Ledger,
    private readonly first?: Cdn,
  ) {}

  version(name: string, sum: string) {
    return this.first ? this.ledger.nextVersion(name, sum) : this.ledger.version(name, sum);
  }

  add(bytes: string | Uint8Array, type: string): DiffPackage {
    const sum = md5(bytes);
    const place = `packs/${sum}.${type}`;
    this.files.set(place, bytes);
    return {package: place, md5: sum};
  }

  /** Adds a zip. If it differs from that of the first edition, also adds a smaller one with only the changed files. */
  addZip(name: string, contentsOf: (version: number) => Contents) {
    const version = this.version(name, md5(zip(contentsOf(0))));
    const contents = contentsOf(version);
    this.archives.set(name, {version, contents});
    const first = this.first?.archives.get(name);
    const diff: Record<string, DiffPackage> = {};
    if (first && first.version !== version) {
      const changed = Object.entries(contents).filter(([file, bytes]) => !isEqual(bytes, first.contents[file]));
      diff[first.version] = this.add(zip(Object.fromEntries(changed)), 'zip');
    }
    return {file_type: 'zip', ...this.add(zip(contents), 'zip'), version, diff};
  }

  read(place: string) {
    const bytes = this.files.get(place);
    if (bytes === undefined) throw new Error(`Nobody made ${place}`);
    return bytes;
  }

  /** Ships a copy with the app, which then doesn't download the file. */
  ship(output: Output, place: string) {
    return output.write(place.replace('packs', `${SHIPPED}/resources`), this.read(place));
  }

  async write(output: Output) {
    for (const [place, bytes] of this.files) await output.write(`content/out/cdn/${place}`, bytes);
  }
}
