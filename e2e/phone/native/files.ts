/// <reference types="node" />
// Files of the app are in the phone's folder; shipped files are in the folder of the content.
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';
import sevenZip from '7z-wasm';
import {unzipSync} from 'fflate';
import type {Native} from '../Phone';
import {request} from './network';
import type {StandIns} from '.';

/**
 * Carries out the app's file, download and archive calls on the real disk. Each name from the app
 * goes through `at`, which sends shipped names to the built content and leaves others as real
 * paths. Failures reach the app in two ways, by a thrown error or through `attempt` as the first
 * argument of the callback, depending on the method. Downloads are awaited through the clock, so
 * the phone's time stands still until they end.
 */
type Done = (error: string | null, result?: unknown, ...more: unknown[]) => void;
const content = path.resolve(import.meta.dirname, '../../../content/out');
/** How the app names a file that was shipped with it. */
const SHIPPED = /^(bundle-assets:\/\/|asset:\/|\/android_asset\/|\/main\.app\/)/;

const coded = (code: string, message: string) => Object.assign(new Error(message), {code});
/**
 * Any name other than `base64` is treated as UTF-8.
 */
const encodingOf = (name: string) => (name === 'base64' ? 'base64' : 'utf8');

export function files(native: Native): StandIns {
  const {options, clock, emit} = native;
  const folder = path.join(options.folder, 'files');
  fs.mkdirSync(folder, {recursive: true});
  /** The real path of a file. The English build has its own version of some files. */
  function at(name: string) {
    const file = name.replace(/^file:\/\//, '');
    if (!SHIPPED.test(file)) return file;
    const [own, common] = ['package.en', 'package'].map(part => path.join(content, part, file.replace(SHIPPED, '')));
    // The English file is taken only if it exists as a file. A folder always comes from the common
    // package, even if the English one has it too.
    return !options.isChinese && fs.statSync(own!, {throwIfNoEntry: false})?.isFile() ? own! : common!;
  }
  /** Passes a failure to the callback, as the library does. */
  const attempt = (done: Done, work: () => unknown) => {
    try {
      const result = work();
      done(null, result);
    } catch (error) {
      done((error as Error).message);
    }
  };
  // `path` repeats the name that the app used, not the real place, so the app can pass it back.
  // Numbers are given as strings. A missing file throws, which `attempt` turns into an error for
  // the callback.
  const stat = (name: string) => {
    const found = fs.statSync(at(name));
    return {
      filename: path.basename(name),
      path: name,
      size: String(found.size),
      type: found.isDirectory() ? 'directory' : 'file',
      lastModified: String(found.mtimeMs),
    };
  };
  // Makes the parent folders first, so callers can write into a folder that does not exist yet,
  // such as the cache. The encoding has no effect on a Buffer.
  const write = (name: string, data: string | Buffer, encoding: BufferEncoding = 'utf8') => {
    fs.mkdirSync(path.dirname(at(name)), {recursive: true});
    fs.writeFileSync(at(name), data, {encoding});
  };

  return {
    ReactNativeBlobUtil: {
      // On iOS the main bundle is a made-up path that `SHIPPED` recognises, so files below it are
      // found in the content.
      getConstants: () => ({
        DocumentDir: folder,
        CacheDir: path.join(options.folder, 'cache'),
        DownloadDir: path.join(options.folder, 'downloads'),
        MainBundleDir: options.platform === 'ios' ? '/main.app' : options.folder,
        LibraryDir: '',
        MovieDir: '',
        MusicDir: '',
        PictureDir: '',
        ApplicationSupportDir: '',
      }),
      // This callback gets two booleans and no error. A missing file must therefore not throw, and
      // gives false for both.
      exists: (name: string, reply: (isThere: boolean, isFolder: boolean) => void) =>
        reply(fs.existsSync(at(name)), !!fs.statSync(at(name), {throwIfNoEntry: false})?.isDirectory()),
      mkdir(name: string) {
        // The check is needed because a recursive `mkdirSync` succeeds silently on a folder that
        // exists.
        if (fs.existsSync(at(name))) throw coded('EEXIST', `${name} already exists`);
        fs.mkdirSync(at(name), {recursive: true});
        return true;
      },
      ls: (name: string) => fs.readdirSync(at(name)),
      stat: (name: string, done: Done) => attempt(done, () => stat(name)),
      // Despite its name this lists a folder, with one record for each entry in it.
      lstat: (name: string, done: Done) =>
        attempt(done, () => fs.readdirSync(at(name)).map(inner => stat(`${name}/${inner}`))),
      unlink: (name: string, done: Done) =>
        attempt(done, () => {
          // With `force`, removing a file that is not there also counts as success.
          fs.rmSync(at(name), {recursive: true, force: true});
          return true;
        }),
      mv: (from: string, to: string, done: Done) => attempt(done, () => fs.renameSync(at(from), at(to))),
      cp: (from: string, to: string, done: Done) => attempt(done, () => fs.copyFileSync(at(from), at(to))),
      hash: (name: string, algorithm: string) =>
        createHash(algorithm)
          .update(fs.readFileSync(at(name)))
          .digest('hex'),
      readFile(name: string, encoding: string) {
        if (!fs.existsSync(at(name))) throw coded('ENOENT', `No such file '${name}'`);
        return fs.readFileSync(at(name), encodingOf(encoding));
      },
      writeFile(name: string, encoding: string, data: string) {
        write(name, data, encodingOf(encoding));
        return data.length;
      },
      df: (done: Done) =>
        done(null, {internal_free: '40000000000', internal_total: '100000000000', free: 4e10, total: 1e11}),
      fetchBlob(
        config: {path?: string},
        taskId: string,
        method: string,
        url: string,
        headers: Record<string, string>,
        body: string | null,
        done: Done,
      ) {
        // Any answer of the server comes here, whatever its status; only a request that fails
        // outright goes to the other callback. The state event is sent before `done`. Without
        // `config.path` the body is passed as text, otherwise it is written and its path is
        // passed.
        const received = ({status, headers: sent, body: data}: Awaited<ReturnType<typeof request>>) => {
          const info = {taskId, status, headers: sent, state: '2', redirects: [url], respType: 'blob', timeout: false};
          emit('ReactNativeBlobUtilState', info);
          if (!config.path) return done(null, 'utf8', data.toString(), info);
          try {
            write(config.path, data);
          } catch (error) {
            return done((error as Error).message);
          }
          done(null, 'path', config.path, info);
        };
        clock.await(request(native, method, url, headers, body ?? ''), received, error =>
          done((error as Error).message),
        );
      },
    },
    Archive: {
      async unzip(archive: string, to: string, entries: string[] | null) {
        const {FS: disk, NODEFS, callMain} = await sevenZip({print() {}});
        disk.mkdir('/disk');
        // The program sees only its own virtual disk. With the real root mounted at `/disk`, an
        // absolute path works once `/disk` is put before it.
        disk.mount(NODEFS, {root: '/'}, '/disk');
        // Each entry becomes an include switch. With null or an empty list there is none, and the
        // whole archive is unpacked.
        const wanted = (entries ?? []).map(name => `-i!${name}`);
        // `-y` answers every question with yes, as nobody can reply, and `-spd` takes `*` and `?`
        // in names literally.
        const code: unknown = callMain(['x', `/disk${at(archive)}`, `-o/disk${at(to)}`, '-y', '-spd', ...wanted]);
        if (code) throw new Error(`${archive} cannot be unpacked: ${code}`);
      },
    },
    RNZipArchive: {
      unzip(archive: string, to: string) {
        for (const [name, data] of Object.entries(unzipSync(fs.readFileSync(at(archive))))) {
          // Folders are entries whose names end in a slash. They are skipped because `write` makes
          // the folders that files need, so empty ones are not created.
          if (!name.endsWith('/')) write(path.join(to, name), Buffer.from(data));
        }
        return to;
      },
    },
  };
}
