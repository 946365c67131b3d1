/// <reference types="node" />
// Requests reach the backend and no other server. It follows the phone's clock.
import type {Native} from '../Phone';
import type {StandIns} from '.';

/**
 * A blob here is only a range of bytes, in an entry of the `blobs` map below.
 */
type Body = {string?: string; base64?: string; blob?: {blobId: string; offset: number; size: number}};
type Query = {method: string; url: string; headers: Record<string, string>; data: Body; responseType: string};
export type Reply = {status: number; headers: Record<string, string>; body: Buffer};

const WIFI = {
  type: 'wifi',
  isConnected: true,
  isInternetReachable: true,
  isWifiEnabled: true,
  details: {isConnectionExpensive: false, ipAddress: '10.0.0.2'},
};

/** Rejects where a phone finds no server. */
export async function request(
  {options, clock}: Native,
  method: string,
  url: string,
  headers: Record<string, string>,
  body?: string | Buffer,
): Promise<Reply> {
  // The slash matters: without it, an address that ends in port 80 would also let port 8080
  // through.
  if (!url.startsWith(`${options.address}/`)) throw new Error(`Unable to resolve host of ${url}`);
  // The phone's date comes last among the headers, so it wins over one of the same name from the
  // app. An empty body becomes undefined, because fetch refuses even an empty string as the body
  // of a GET.
  const reply = await fetch(url, {
    method,
    headers: {...headers, 'x-own-clock': String(clock.date)},
    body: body?.length ? (body as BodyInit) : undefined,
  });
  // A status such as 404 or 500 is still a reply, as fetch rejects only when no response arrives.
  // The body is read to its end here, so `done` has all the bytes before it sends its first event.
  return {
    status: reply.status,
    headers: Object.fromEntries(reply.headers),
    body: Buffer.from(await reply.arrayBuffer()),
  };
}

export function network(native: Native): StandIns {
  const {options, clock, emit} = native;
  // Filled by replies of the type blob and by createFromParts. Entries stay until the app releases
  // them.
  const blobs = new Map<string, Buffer>();
  // Offset 2 and size 3 give bytes 2 to 4. The part shares its memory with the stored blob, so it
  // must not be written to. An unknown id gives an empty buffer.
  const partOf = ({blobId, offset, size}: NonNullable<Body['blob']>) =>
    blobs.get(blobId)?.subarray(offset, offset + size) ?? Buffer.alloc(0);
  // A blob goes before base64, and base64 before a string. Base64 is compared with undefined so
  // that an empty one still counts as given.
  const bodyOf = ({string, base64, blob}: Body = {}) =>
    blob ? partOf(blob) : base64 === undefined ? string : Buffer.from(base64, 'base64');
  // Aborting does not stop the fetch. The id is noted here, and `done` then drops the reply
  // without sending events.
  const aborted = new Set<number>();
  let lastId = 0;
  /** Android answers the first question before its main thread has read the state, and sends that state later. */
  let isNetworkKnown = options.platform === 'ios';

  function send(id: number, {method, url, headers, data, responseType}: Query) {
    // Keeps the order the app relies on: the response with its status, then the data if there is
    // some, then the completion.
    const done = ({status, headers: received, body}: Reply) => {
      if (aborted.has(id)) return;
      emit('didReceiveNetworkResponse', [id, status, received, url]);
      if (responseType === 'blob') {
        const blobId = `blob-${id}`;
        blobs.set(blobId, body);
        emit('didReceiveNetworkData', [
          id,
          {blobId, offset: 0, size: body.length, type: received['content-type'] ?? ''},
        ]);
      } else if (body.length) {
        emit('didReceiveNetworkData', [id, body.toString(responseType === 'base64' ? 'base64' : 'utf8')]);
      }
      // The empty text means that there was no error; `failed` sends the message in the same
      // place. The last value would tell of a timeout.
      emit('didCompleteNetworkResponse', [id, '', false]);
    };
    const failed = (error: unknown) => emit('didCompleteNetworkResponse', [id, (error as Error).message, false]);
    clock.await(request(native, method, url, headers, bodyOf(data)), done, failed);
  }

  return {
    Networking: {
      sendRequest:
        options.platform === 'android'
          ? (method: string, url: string, id: number, headers: [string, string][], data: Body, responseType: string) =>
              send(id, {method, url, headers: Object.fromEntries(headers), data, responseType})
          : (query: Query, reply: (id: number) => void) => {
              // On iOS the native side picks the id, while on Android the app brings its own. The
              // app gets the id before the request starts, since it needs it to tell whose events
              // arrive.
              reply(++lastId);
              send(lastId, query);
            },
      abortRequest: (id: number) => void aborted.add(id),
    },
    BlobModule: {
      getConstants: () => ({BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'app.blobs'}),
      createFromParts(parts: {type: string; data: never}[], id: string) {
        blobs.set(
          id,
          Buffer.concat(parts.map(({type, data}) => (type === 'string' ? Buffer.from(data) : partOf(data)))),
        );
      },
      release: (id: string) => void blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: (blob: NonNullable<Body['blob']>) => partOf(blob).toString(),
      readAsDataURL: (blob: NonNullable<Body['blob']> & {type: string}) =>
        `data:${blob.type};base64,${partOf(blob).toString('base64')}`,
    },
    RNCNetInfo: {
      getCurrentState() {
        // On Android the first call answers "unknown" and sets a timer for the event with the real
        // state; later calls get WIFI directly. On iOS the first call already does.
        if (isNetworkKnown) return WIFI;
        isNetworkKnown = true;
        clock.addTimer(() => emit('netInfo.networkStatusDidChange', WIFI));
        return {...WIFI, type: 'unknown', isConnected: false, isInternetReachable: false, details: {}};
      },
    },
    RNGetRandomValues: {
      // These bytes come from the platform's crypto and do not follow the seed, unlike Math.random
      // in the app.
      getRandomBase64: (length: number) =>
        Buffer.from(crypto.getRandomValues(new Uint8Array(length))).toString('base64'),
    },
  };
}
