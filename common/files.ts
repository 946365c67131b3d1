import blob from 'react-native-blob-util';

const {fs} = blob;

/** For untrusted names: throws if the result is outside `base`, or is `base` itself. */
export function joinInside(base: string, name: string) {
  let depth = 0;
  for (const step of name.split('/')) {
    if (step === '..') depth--;
    else if (step && step !== '.') depth++;
    if (depth < 0) break;
  }
  if (depth <= 0) throw new Error(`"${name}" leads out of ${base}`);
  return base.endsWith('/') ? base + name : `${base}/${name}`;
}

/** In lower case, as manifests write it. */
export const md5 = async (path: string) => (await fs.hash(path, 'md5')).toLowerCase();

/**
 * Renames a folder before it is deleted. Otherwise, if the app is killed during the deletion, a part of the folder
 * would remain in its place.
 */
async function setAside(path: string) {
  const old = `${path}_old`;
  if (await fs.exists(old)) await fs.unlink(old);
  await fs.mv(path, old);
  return old;
}

export const removeFolder = async (path: string) => fs.unlink(await setAside(path));

/** Moves a file or folder, and replaces what exists at the target. A phone by itself replaces files at most. */
export async function moveFile(from: string, to: string) {
  try {
    await fs.mv(from, to);
  } catch (error) {
    if (!(await fs.exists(from)) || !(await fs.exists(to))) throw error;
    const old = await setAside(to);
    await fs.mv(from, to);
    await fs.unlink(old);
  }
}

/** Replaces the target in one step, so that a kill in between leaves no partial file there. */
export async function placeCopy(from: string, to: string) {
  const copy = `${to}_temp`;
  // On iOS `cp` fails if the target exists.
  if (await fs.exists(copy)) await fs.unlink(copy);
  await fs.cp(from, copy);
  await moveFile(copy, to);
}

/** In ms. A download on a phone has no timeout of its own, so it is cancelled if it receives nothing for this long. */
const STALLED = 30_000;

type Download = {
  url: string;
  path: string;
  headers?: Record<string, string>;
  /** Every 100 ms, from 0 to 1; 0 while the size is unknown. */
  onProgress?: (fraction: number) => void;
  /** Receives a function that cancels the download. */
  onStart?: (cancel: () => void) => void;
  /** Accepts any status. For files that are checked by their md5. */
  anyStatus?: boolean;
};
/** Rejects on a status other than 2xx, and deletes the file. An interrupted download can leave a partial file. */
export async function download({url, path, headers, onProgress, onStart, anyStatus}: Download) {
  const task = blob.config({path}).fetch('GET', url, headers);
  const giveUp = () => void task.cancel();
  onStart?.(giveUp);
  let timer = setTimeout(giveUp, STALLED);
  void task.progress({interval: 100}, (received, total) => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, STALLED);
    onProgress?.(Math.min(1, Math.max(0, received / total)));
  });
  const reply = await task.finally(() => clearTimeout(timer));
  const {status} = reply.info();
  if (anyStatus || (status >= 200 && status < 300)) return;
  await fs.unlink(path);
  throw new Error(`${status} for ${url}`);
}
