/// <reference types="node" />
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';
import {mapValues} from 'es-toolkit';

type Bytes = string | Uint8Array;
const hash = (source: Bytes) => createHash('md5').update(source).digest('hex');

/**
 * The files that the content build makes. A file is written only if it changed, and a costly one is rebuilt only if its
 * inputs changed, so a second build is fast.
 */
export class Output {
  /** File → hash of what it was made of. */
  private readonly known: Record<string, string>;
  private readonly made: Record<string, string> = {};
  written = 0;
  /** The file with the hashes. */
  private readonly notes: string;

  constructor(readonly root: string) {
    this.notes = path.join(root, 'content/out/made.json');
    fs.mkdirSync(path.dirname(this.notes), {recursive: true});
    this.known = fs.existsSync(this.notes) ? JSON.parse(fs.readFileSync(this.notes, 'utf8')) : {};
  }

  /** Replaces the file in one step, because another build or a server may read it at any time. */
  private put(file: string, bytes: Bytes) {
    // Outside the folders that ship, because an interrupted build leaves it behind.
    const unfinished = `${this.notes}.${process.pid}`;
    fs.writeFileSync(unfinished, bytes);
    fs.mkdirSync(path.dirname(file), {recursive: true});
    fs.renameSync(unfinished, file);
  }

  /**
   * `file` is relative to the project's root. `source` is everything that the bytes depend on, including the version of
   * the code that makes them.
   */
  async make(file: string, source: Bytes, bytes: () => Bytes | Promise<Bytes>) {
    const from = hash(source);
    const target = path.join(this.root, file);
    this.made[file] = from;
    if (this.known[file] === from && fs.existsSync(target)) return;
    const made = await bytes();
    // Until `close`, no hash is valid: if this build fails, the next one makes everything again.
    if (!this.written++) this.put(this.notes, JSON.stringify(mapValues(this.known, () => '')));
    this.put(target, made);
  }
  /** For files that are cheap to make: the bytes themselves are the source. */
  write(file: string, bytes: Bytes) {
    return this.make(file, bytes, () => bytes);
  }

  /** Saves the hashes. After a whole build, also deletes the files that are no longer made. */
  close(whole: boolean) {
    const gone = whole ? Object.keys(this.known).filter(file => !(file in this.made)) : [];
    for (const file of gone) fs.rmSync(path.join(this.root, file), {force: true});
    const hashes = whole ? this.made : {...this.known, ...this.made};
    this.put(this.notes, JSON.stringify(hashes, null, 1));
  }
}
