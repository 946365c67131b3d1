// This file also runs in Node, under `npm run download`: it may import nothing that needs React Native.
import {BundleAssetsApiClient} from '#/utils/BundleAssetsApiClient';

/** The queries whose answers ship with the app as seed files. */
export class BundleAssetsApiService {
  private static readonly instance = new BundleAssetsApiService();

  static getInstance() {
    return BundleAssetsApiService.instance;
  }

  dressList() {
    return BundleAssetsApiClient.graphql('{dressList {id cost state type part}}');
  }

  appResource() {
    return BundleAssetsApiClient.graphql('{appResource {app_switch learning_plan}}');
  }
}

if (BundleAssetsApiClient.isNotApp()) {
  const service = BundleAssetsApiService.getInstance();
  for (const download of [service.dressList(), service.appResource()]) {
    download.then(
      value => console.log('value', value),
      error => console.log('error', error),
    );
  }
}
