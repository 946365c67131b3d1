// Reports from where the app was opened or installed, according to the phone and the attribution service.
import {isPlainObject} from 'es-toolkit';
import {askPhone} from '../../../common/askPhone';
import {platform} from '../../../common/platform';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {OpenInstallModule, type InstallSource} from '../../../modules/OpenInstallModule';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {store} from '#/state/DataStore';
import {asText} from '#/utils/convert';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {canParseToJSON} from '#/utils/Utils';

const TABLET_IDS = ['talDeviceSn', 'talId'];

/** Launchers of learning tablets open the app with the ids of device and owner. That address is no link. */
export async function reportLauncher() {
  if (platform.name !== 'android' || !NativeUtilsModule?.getInitialURL) return;
  const address = await NativeUtilsModule.getInitialURL();
  AnalyticsModule.trackDebug(`Custom Linking Url Listening 111: ${address}`);
  if (!address) return;
  AnalyticsModule.trackDebug(`Custom Linking Url Listening : ${address}`);
  if (!TABLET_IDS.every(name => address.includes(name))) return;
  for (const pair of address.slice(address.indexOf('?') + 1).split('&')) {
    for (const name of TABLET_IDS.filter(each => pair.includes(each))) {
      AnalyticsModule.profileSet({[name]: decodeURIComponent(pair).slice(`${name}=`.length)});
    }
  }
}

/** At the first start the service can answer before the guest is registered. */
function waitForToken() {
  return new Promise<void>(resolve => {
    const check = () => {
      if (!store.getState().user.user_token) return;
      stop();
      resolve();
    };
    const stop = store.subscribe(check);
    check();
  });
}

export async function reportChannel({channel, data}: InstallSource) {
  if (!channel) return;
  const text = typeof data === 'string' ? data : JSON.stringify(data);
  AnalyticsModule.track('openinstall_callback', {
    $element_id: (await askPhone(() => OpenInstallModule?.getOperationId?.())) ?? '',
    $utm_campaign: channel,
    eventdetail: text,
    $element_content: text,
  });
  AnalyticsModule.profileSetOnce({_utm_campaign: channel});
  await waitForToken();
  await ApolloManager.getInstance().trackAdData(channel);
}

/**
 * Returns the link of an install or a wake-up. The service repeats it at every start, so a link that was handled with
 * the same timestamp is skipped.
 */
export function takeLink({data}: InstallSource) {
  const fields: unknown = typeof data === 'string' && canParseToJSON(data) ? JSON.parse(data) : data;
  if (!isPlainObject(fields) || typeof fields.url !== 'string') return undefined;
  const url: string = fields.url;
  const timestamp = asText(fields.timestamp);
  if (!timestamp) return url;
  const handled = LocalStorageHelper.openInstallDeepLinks;
  if (handled?.[timestamp] === url) return undefined;
  LocalStorageHelper.openInstallDeepLinks = {...handled, [timestamp]: url};
  return url;
}
