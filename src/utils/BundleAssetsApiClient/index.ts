// This file also runs in Node, under `npm run download`: its top level may import nothing that needs React Native.
import type * as InApp from './inApp';

/** The calls that the app and the downloader implement differently. */
export interface BundleAssetsSource {
  request(path: string, body: Record<string, unknown>): Promise<unknown>;
  graphql(query: string, options: {doNotDownload?: boolean}): Promise<unknown>;
  downloadResource(): Promise<string | null>;
}

const runtime: object & {process?: {argv?: string[]}} = globalThis;

let downloader: BundleAssetsSource | undefined;

function source(): BundleAssetsSource {
  if (!BundleAssetsApiClient.isNotApp()) {
    const {inApp}: typeof InApp = require('./inApp');
    return inApp;
  }
  if (!downloader) throw new Error('No downloader is set: start it with `npm run download`');
  return downloader;
}

/** Fetches resource configurations. In the app a call returns the reply's data; the downloader saves it as a seed file. */
export class BundleAssetsApiClient {
  /** True in the command-line downloader. A phone has no command-line arguments. */
  static isNotApp() {
    return /(node|tsx)(\.exe)?$/.test(runtime.process?.argv?.[0] ?? '');
  }

  /** The downloader needs Node's file system, so it stays out of the bundles and registers itself here. */
  static setDownloader(given: BundleAssetsSource) {
    downloader = given;
  }

  static async request(path: string, body: Record<string, unknown> = {}) {
    return source().request(path, body);
  }

  /** `query` is a selection set, such as "{dressList {id}}". */
  static async graphql(query: string, options: {doNotDownload?: boolean} = {}) {
    return source().graphql(query, options);
  }

  static async downloadResource() {
    return source().downloadResource();
  }
}
