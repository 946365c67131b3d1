import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {PermissionService} from '#/service/PermissionService';

const hasToken = () => Boolean(StoreManager.getInstance().getUserToken());

/** Registers a guest if there is no session yet. It runs in the background, and the user is not told if it fails. */
export async function registerGuest(page: string, retriesLeft = 0): Promise<void> {
  if (hasToken()) return;
  const report = (text: string) => AnalyticsModule.trackDebug(`${page} : ${text}`);
  try {
    await PermissionService.getInstance().registerOnce();
    if (hasToken()) report('register user over');
  } catch (error) {
    if (retriesLeft > 0) await registerGuest(page, retriesLeft - 1);
    else report(`get user_token fail${(error as Error).message}`);
  }
}
