import {device} from '../../host/libraries/device';
import {webViewEvents} from '../../host/libraries/nativeEvents';
import {webView} from '../../host/modules/webView';
import {PackId} from '#/data/Enumerations';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {connectBackend, pass, passUntil, setLanguage} from '#/testing';
import {ResourceManager} from './ResourceManager';
import {TbsX5KernelManager} from './TbsX5KernelManager';

const OLD = 'Chrome/70.0.3538.110';
afterEach(() => jest.restoreAllMocks());

test.each([
  [OLD, 'android', 'zh', true],
  ['Chrome/71.0.3578.99', 'android', 'zh', false],
  ['chrome/100', 'android', 'zh', false],
  ['Chrome', 'android', 'zh', true],
  ['Version/4.0', 'android', 'zh', true],
  [OLD, 'android', 'en', false],
  [OLD, 'ios', 'zh', false],
] as const)('%s on %s in "%s" needs another kernel: %s', (name, platform, language, isNeeded) => {
  setLanguage(language);
  device.set({webView: name, platform});
  expect(new TbsX5KernelManager().needX5()).toBe(isNeeded);
});

test('the kernel is installed once, after downloads with increasing delays, if the web view can use it', async () => {
  await connectBackend();
  DataDB.init();
  setLanguage('zh');
  device.set({webView: OLD, platform: 'android', abi: '32', network: 'none'});
  jest.useFakeTimers();
  const download = jest.spyOn(ResourceManager.getInstance(), 'downloadResource');
  const manager = new TbsX5KernelManager();
  const times: number[] = [];
  download.mockImplementation(async (_id, _isLocal, callbacks) => {
    times.push((Date.now() - began) / 1000);
    callbacks?.onFail?.('no network');
    return undefined;
  });
  const {initTBSX5} = webView;
  Object.assign(webView, {initTBSX5: undefined});
  await manager.init();
  await pass(1000);
  expect(times).toEqual([]);
  Object.assign(webView, {initTBSX5});

  const began = Date.now();
  await manager.init();
  await pass(14_500);
  expect(times).toEqual([0, 1, 5, 14]);

  const install = jest.spyOn(webView, 'initTBSX5');
  download.mockRestore();
  device.set({network: 'wifi'});
  await pass(16_000);
  await passUntil(() => manager.getIsX5Installed());
  const path = expect.stringMatching(new RegExp(`/ResourcePack/resource_${PackId.webKernel32}/web_kernel_32.tbs$`));
  expect(install.mock.calls).toMatchObject([[{installLocalTbsCore: {version: 44286, path}}]]);

  webViewEvents.send('onInstallFinish', 500);
  await new TbsX5KernelManager().init();
  await pass(10_000);
  expect([LocalStorageHelper.onInstallFinishedStateCode, install.mock.calls.length]).toEqual([200, 1]);
});
