// Android's download manager, as the file library drives it. The panel sets its speed and lets it fail.
import {concatBytes} from '@noble/hashes/utils.js';
import {delay} from 'es-toolkit/promise';
import {device} from './device';
import {requestTask, type Transfer} from './download';
import * as files from './files';

export type AndroidDownload = {useDownloadManager?: boolean; path: string; title?: string; notification?: boolean};

/** The most that arrives at once, in bytes. */
const PIECE = 10_000;
const SLOW_BYTES_PER_MS = 20;
/** The part of the file after which a breaking download fails. */
const BREAKS_AT = 0.5;

async function* piecesOf(reply: Response) {
  const reader = reply.body?.getReader();
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    for (let at = 0; at < part.value.length; at += PIECE) yield part.value.subarray(at, at + PIECE);
  }
}

/** Unlike a plain download it fails on a status outside 2xx, and a broken one leaves its piece at the path. */
const transfer =
  ({path, title, notification}: AndroidDownload): Transfer<{path: () => string}> =>
  async (address, {headers, signal}, progress) => {
    const {settings} = device;
    if (settings.platform !== 'android') throw new Error('There is no download manager');
    if (device.lacksStoragePermission) throw new Error(`No permission to write to ${path}`);
    // It never overwrites, yet the library reports the path that was asked for.
    const target = (await files.exists(path)) ? `${path}-1` : path;
    if (notification) device.note(`notification: ${title} is downloading`);
    const failure = new Error(`Download manager failed to download from ${address}`);
    const reply = await fetch(address, {headers, signal});
    if (!reply.ok) throw failure;

    const size = Number(reply.headers.get('content-length') ?? -1);
    const pieces: files.Bytes[] = [];
    let received = 0;
    try {
      for await (const piece of piecesOf(reply)) {
        if (settings.downloads === 'slow') await delay(piece.length / SLOW_BYTES_PER_MS, {signal});
        signal.throwIfAborted();
        if (settings.network === 'none' || (settings.downloads === 'breaking' && received >= size * BREAKS_AT)) {
          throw failure;
        }
        pieces.push(piece);
        received += piece.length;
        progress(received, settings.downloads === 'sizeless' ? -1 : size);
      }
    } finally {
      await files.write([[target, concatBytes(...pieces)]]);
    }
    return {path: () => path};
  };

export const managedDownload = (options: AndroidDownload) => requestTask(transfer(options));
