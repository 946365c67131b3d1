import type {FileSystem, SevenZipModuleFactory} from '7z-wasm';
import {device} from '../libraries/device';
import * as files from '../libraries/files';

const page: Window & {SevenZip?: SevenZipModuleFactory} = window;

/**
 * Not part of a package because of its size (1.7 MB). The server delivers the published file when an archive is opened.
 */
const loadLibrary = () =>
  new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = '/7z/7zz.umd.js';
    script.onload = () => resolve();
    script.onerror = () => reject(new Error('The library for 7z archives cannot be read.'));
    document.head.append(script);
  });

/** All files below a folder of the library's own disk. */
function collect(disk: FileSystem, folder: string): [path: string, bytes: files.Bytes][] {
  const names = disk.readdir(folder).filter(name => name !== '.' && name !== '..');
  return names.flatMap(name => {
    const path = `${folder}/${name}`;
    return disk.isDir(disk.stat(path).mode) ? collect(disk, path) : [[path, new Uint8Array(disk.readFile(path))]];
  });
}

export const archive = {
  async unzip(source: string, folder: string, entries?: readonly string[]) {
    if (entries?.length === 0) return;
    const bytes = await files.load(source);
    if (!page.SevenZip) await loadLibrary();
    const lines: string[] = [];
    const print = (line: string) => void lines.push(line);
    const {FS: disk, callMain} = await page.SevenZip!({print, printErr: print});
    disk.writeFile('/archive.7z', bytes);
    disk.mkdir('/out');
    // Takes names literally, without wildcards. Each extracted file is printed after a dash.
    const wanted = (entries ?? []).map(name => `-i!${name}`);
    const code: unknown = callMain(['x', '/archive.7z', '-o/out', '-y', '-bd', '-bb1', '-spd', ...wanted]);
    if (code) throw new Error(`${source} cannot be unpacked: ${lines.join('\n')}`);
    const outside = lines.find(line => line.startsWith('- ') && line.slice(2).split('/').includes('..'));
    if (outside) throw new Error(`${source} leads out of its folder: ${outside}`);
    await files.write(collect(disk, '/out').map(([path, content]) => [folder + path.slice('/out'.length), content]));
  },
  getAppIdentifier: async () => device.bundleId,
};
