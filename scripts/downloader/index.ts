/// <reference types="node" />
// `npm run download -- --platform android --langs en-us,zh-cn [--version 9.11.1] [--dev]` refreshes the seed files that
// ship with the app, from the server that `npm start` runs. SERVER names another one, ROOT the folder of "local_assets".
import {settings} from '../../common/settings';
import {BundleAssetsApiClient} from '../../src/utils/BundleAssetsApiClient';
import {findServer} from '../runningServer';
import {Downloader} from './Downloader';
import {readOptions} from './options';

async function download() {
  const {SERVER = await findServer(), ROOT = 'content/out/package'} = process.env;
  if (!SERVER) throw new Error('No server runs in this folder. Start it with "npm start", or name another in SERVER.');
  const address = (setting: string) => new URL(setting, SERVER).href;
  const downloader = new Downloader(readOptions(process.argv), {
    testBase: address(`${settings.api}/test`),
    devBase: address(settings.testApi),
    cdn: address(settings.cdn.default),
    root: ROOT,
  });
  BundleAssetsApiClient.setDownloader(downloader);
  process.once('exit', () => {
    if (downloader.hasFailed) process.exitCode = 1;
  });

  // The service runs its queries when it loads, so it loads last.
  await import('../../src/service/BundleAssetsApiService');
}
void download();
