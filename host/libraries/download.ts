import '../network';
import * as files from './files';

type Progress = (received: number, total: number) => void;
/** Carries a request out. It ends when `signal` aborts. */
export type Transfer<Reply> = (
  address: string,
  request: {method: string; headers: Record<string, string>; body?: string | FormPart[]; signal: AbortSignal},
  progress: Progress,
) => Promise<Reply>;
type FormPart = {name: string; data: string; filename?: string; type?: string};

const FILE = 'ReactNativeBlobUtil-file://';
/** Marks a path, so that a form gets the contents of the file. */
export const wrap = (path: string) => FILE + path;

async function formOf(parts: FormPart[]) {
  const form = new FormData();
  for (const {name, data, filename = '', type} of parts) {
    if (!data.startsWith(FILE)) form.append(name, data);
    else form.append(name, new File([await files.load(data.slice(FILE.length))], filename, {type}));
  }
  return form;
}

/** Has the library's name for it, because callers do not report a cancelled download as a failure. */
class CanceledFetchError extends Error {
  override name = 'ReactNativeBlobUtilCanceledFetchError';
}

/** `total` is -1 if the server does not send it. */
async function readAll(reply: Response, progress: Progress) {
  const total = Number(reply.headers.get('content-length') ?? -1);
  const parts: files.Bytes[] = [];
  let received = 0;
  const reader = reply.body?.getReader();
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    parts.push(part.value);
    received += part.value.length;
    progress(received, total);
  }
  return new Uint8Array(await new Blob(parts).arrayBuffer());
}

/** Stores the reply at the path whatever its status; the caller has to check `info().status`. */
async function fetchFile(
  path: string | undefined,
  address: string,
  {body, ...request}: Omit<RequestInit, 'body'> & {body?: string | FormPart[]},
  progress: Progress,
) {
  const reply = await fetch(address, {...request, body: Array.isArray(body) ? await formOf(body) : body});
  const bytes = await readAll(reply, progress);
  if (path) await files.write([[path, bytes]]);
  const text = () => new TextDecoder().decode(bytes);
  const headers = Object.fromEntries(reply.headers);
  return {
    path: () => path ?? '',
    text,
    json: () => JSON.parse(text()),
    info: () => ({status: reply.status, headers}),
  };
}

/** A browser forbids scripts to set the header "Referer", so it is sent under another name. */
const allowed = ({Referer, ...headers}: Record<string, string>) =>
  Referer ? {...headers, 'x-referer': Referer} : headers;

/** The library's `fetch`: a promise that also reports progress and can be cancelled. */
export const requestTask =
  <Reply>(transfer: Transfer<Reply>) =>
  (method: string, address: string, names: Record<string, string> = {}, body?: string | FormPart[]) => {
    const headers = allowed(names);
    const stop = new AbortController();
    let tell: Progress = () => {};
    let interval = 250;
    let told = 0;
    const progress: Progress = (received, total) => {
      if (received !== total && Date.now() - told < interval) return;
      told = Date.now();
      tell(received, total);
    };
    const task = transfer(address, {method, headers, body, signal: stop.signal}, progress);
    return Object.assign(task, {
      progress(...input: [Progress] | [{interval?: number}, Progress]) {
        tell = input.length === 1 ? input[0] : input[1];
        if (input.length === 2) interval = input[0].interval ?? interval;
        return task;
      },
      cancel() {
        stop.abort(new CanceledFetchError('canceled'));
        return task;
      },
    });
  };

/** The reply goes to the file; without one it is kept in memory. */
export const download = (path?: string) => requestTask((...input) => fetchFile(path, ...input));
