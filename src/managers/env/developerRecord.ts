import {getInternetCredentials, setInternetCredentials} from 'react-native-keychain';
import {ShareKVModule} from '../../../modules/ShareKVModule';
import {platform} from '../../../common/platform';
import {Log} from '#/utils/LogUtils';

/** By this name the developer toolbox finds its own entries in the keychain. */
const KEYCHAIN_USER = 'zozurezovAv';

/** The text that the developer toolbox keeps for this app, outside the app's own store. "" when there is none. */
export async function readDeveloperRecord(name: string) {
  if (platform.name === 'android') {
    const text = (await ShareKVModule?.getShareKV?.(name)) ?? '';
    Log.i('EnvDB.getAllDevDataAsync : ', text);
    return text;
  }
  if (platform.name === 'ios') {
    const credentials = await getInternetCredentials(name);
    return credentials ? credentials.password : '';
  }
  return '';
}

export async function writeDeveloperRecord(name: string, text: string) {
  if (platform.name === 'android') await ShareKVModule?.setShareKV?.(name, text);
  if (platform.name === 'ios') await setInternetCredentials(name, KEYCHAIN_USER, text);
}
