/// <reference types="node" />
import {createHash} from 'node:crypto';
import fs from 'node:fs/promises';
import path from 'node:path';
import {maskSecrets} from '../../src/utils/maskSecrets';

export interface Reply<Data> {
  data?: Data;
  error?: unknown;
  errors?: unknown;
}

/** Joins a name from the server to a folder, and throws if the result lies outside it. */
export function fileInside(folder: string, name: string) {
  const file = path.join(folder, name);
  if (!file.startsWith(path.join(folder, path.sep))) throw new Error(`"${name}" leads out of ${folder}`);
  return file;
}

/** Throws on an HTTP error status and on a reply that is not JSON. `fetch` adds `Content-Length`. */
export async function postJson<Data>(url: string, body: object, headers: Record<string, string>) {
  const response = await fetch(url, {
    method: 'POST',
    headers: {'Content-Type': 'application/json', ...headers},
    body: JSON.stringify(body),
  });
  const text = await response.text();
  const isJson = response.headers.get('content-type')?.includes('application/json');
  if (!response.ok || !isJson) throw replyError(url, text);
  const reply: Reply<Data> = JSON.parse(text) ?? {};
  return {reply, text};
}

export const replyError = (url: string, text: string) => new Error(maskSecrets(`下载资源文件错误：${url} ${text}`));

export async function writeFile(file: string, contents: string | Uint8Array) {
  await fs.mkdir(path.dirname(file), {recursive: true});
  await fs.writeFile(file, contents);
}

/** A failed request, an HTTP error status or a wrong md5 leaves no file, so that no error page ships with the app. */
export async function downloadFile(url: string, file: string, md5?: string) {
  try {
    const response = await fetch(url);
    if (!response.ok) throw new Error(maskSecrets(`${response.status} for ${url}`));
    const bytes = new Uint8Array(await response.arrayBuffer());
    const found = createHash('md5').update(bytes).digest('hex');
    if (md5 !== undefined && found !== md5.toLowerCase()) {
      throw new Error(maskSecrets(`md5 ${found} instead of ${md5} for ${url}`));
    }
    await writeFile(file, bytes);
  } catch (error) {
    await fs.rm(file, {force: true});
    throw error;
  }
}
