/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import type {Output} from '../Output';

const FILE = 'content/out/ledger.json';

/**
 * The versions of everything that the app downloads, kept from build to build. Unchanged contents keep their version;
 * changed ones get a version above all others, so that no two things share one.
 */
export class Ledger {
  private readonly entries: Record<string, {md5: string; version: number}>;
  private last: number;

  constructor(private readonly output: Output) {
    const file = path.join(output.root, FILE);
    this.entries = fs.existsSync(file) ? JSON.parse(fs.readFileSync(file, 'utf8')) : {};
    this.last = Math.max(0, ...Object.values(this.entries).map(({version}) => version));
  }

  /** `md5`: hash of the contents without any version in them. */
  version(name: string, md5: string, above = 0) {
    const known = this.entries[name];
    if (known?.md5 === md5 && known.version > above) return known.version;
    this.last = Math.max(Date.now(), this.last + 1);
    this.entries[name] = {md5, version: this.last};
    return this.last;
  }

  /** The version in the next edition: the same for equal contents, otherwise above that of the first edition. */
  nextVersion(name: string, md5: string) {
    const first = this.entries[name];
    return first?.md5 === md5 ? first.version : this.version(`${name} (next)`, md5, first?.version);
  }

  write() {
    return this.output.write(FILE, JSON.stringify(this.entries, null, 1));
  }
}
