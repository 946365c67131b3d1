/// <reference types="node" />
// `npm run download -- --platform android --langs en-us,zh-cn [--version 9.11.1] [--dev]` refreshes the seed files that
// ship with the app. SERVER is the origin of relative addresses in the settings, ROOT the folder of "local_assets".
import {settings} from '../../common/settings';
import {BundleAssetsApiClient} from '../../src/utils/BundleAssetsApiClient';
import {Downloader} from './Downloader';
import {readOptions} from './options';

const {SERVER = 'http://localhost:8081', ROOT = 'content/out/package'} = process.env;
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
void import('../../src/service/BundleAssetsApiService');
