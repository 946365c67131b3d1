/// <reference types="node" />
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

const folders = new Set<string>();

/** Makes a folder that is deleted when this process ends. */
export function makeFolder(name: string, parent = os.tmpdir()) {
  const folder = fs.mkdtempSync(path.join(parent, `${name}-`));
  folders.add(folder);
  return folder;
}

/** Deletes a folder of `makeFolder` earlier, and leaves any other folder alone. */
export function dropFolder(folder: string) {
  if (folders.delete(folder)) fs.rmSync(folder, {recursive: true, force: true});
}

process.once('exit', () => folders.forEach(dropFolder));

/** A signal would end the process without that event. Not for test workers: one in an endless loop would never end. */
export function exitOnSignal() {
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));
}
