import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {PermissionService} from '#/service/PermissionService';

const RETRIES = 3;

const hasToken = () => Boolean(StoreManager.getInstance().getUserToken());
const report = (text: string) => AnalyticsModule.track('debug', {fail_reason: `LoginLaunchPage : ${text}`});

/** For a device that has no session yet. It goes on behind the next screen, and nobody is told when it fails. */
export async function registerGuest(retriesLeft = RETRIES): Promise<void> {
  if (hasToken()) return;
  try {
    await PermissionService.getInstance().registerOnce();
    if (hasToken()) report('register user over');
  } catch (error) {
    if (retriesLeft > 0) await registerGuest(retriesLeft - 1);
    else report(`get user_token fail${(error as Error).message}`);
  }
}
