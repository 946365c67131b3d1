import {tabs} from '../../../content/data/settings';
import {BundleAssetsApiService} from '#/service/BundleAssetsApiService';
import {connectBackend, signInGuest} from '#/testing';
import {BundleAssetsApiClient} from './index';

test("in the app a call returns the reply's data, and loading the service sends nothing", async () => {
  await connectBackend();
  await signInGuest();
  const service = BundleAssetsApiService.getInstance();
  await finishIo();
  expect((await readLog()).requests).toHaveLength(1);

  expect(await service.dressList()).toHaveProperty('dressList.0.cost', 100);
  expect(await service.appResource()).toHaveProperty('appResource.app_switch.http_analyze_switch', 'off');
  expect(await BundleAssetsApiClient.downloadResource()).toBeNull();

  const askTabs = () => BundleAssetsApiClient.request('/get_app_resource', {resource_key: 'tab_order'});
  expect(await askTabs()).toEqual(tabs.zh);
  for (const trouble of [{http: 500}, {code: 1102}]) {
    await admin('next', {match: 'get_app_resource', ...trouble});
    await expect(askTabs()).rejects.toThrow('网络错误:/get_app_resource,');
  }
});
