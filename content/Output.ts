/// <reference types="node" />
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

type Bytes = string | Uint8Array;
const hash = (source: Bytes) => createHash('md5').update(source).digest('hex');
/** Whole or not at all: another build or a server can look at any time. */
function put(file: string, bytes: Bytes) {
  fs.mkdirSync(path.dirname(file), {recursive: true});
  const unfinished = `${file}.${process.pid}`;
  fs.writeFileSync(unfinished, bytes);
  fs.renameSync(unfinished, file);
}

/**
 * The files that the content build makes. A file is written only when it changed, and a costly one is rebuilt only when
 * its inputs did: a second build takes a moment.
 */
export class Output {
  /** File → hash of what it was made of. */
  private readonly known: Record<string, string>;
  private readonly made: Record<string, string> = {};
  written = 0;

  constructor(readonly root: string) {
    const notes = path.join(root, 'content/out/made.json');
    this.known = fs.existsSync(notes) ? JSON.parse(fs.readFileSync(notes, 'utf8')) : {};
  }

  /** `file` counts from the project's root. `source` is all that the bytes depend on, the making code's version included. */
  async make(file: string, source: Bytes, bytes: () => Bytes | Promise<Bytes>) {
    const from = hash(source);
    const target = path.join(this.root, file);
    this.made[file] = from;
    if (this.known[file] === from && fs.existsSync(target)) return;
    put(target, await bytes());
    this.written++;
  }
  /** For what is cheap to make: the bytes are their own source. */
  write(file: string, bytes: Bytes) {
    return this.make(file, bytes, () => bytes);
  }

  /** After a whole build, files that nobody made any more are deleted. */
  close(whole: boolean) {
    const gone = whole ? Object.keys(this.known).filter(file => !(file in this.made)) : [];
    for (const file of gone) fs.rmSync(path.join(this.root, file), {force: true});
    const notes = whole ? this.made : {...this.known, ...this.made};
    put(path.join(this.root, 'content/out/made.json'), JSON.stringify(notes, null, 1));
  }
}
