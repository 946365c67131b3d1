import {Linking} from 'react-native';
import {platform} from '../../common/platform';
import {settings} from '../../common/settings';
import {byLang} from '#/utils';
import {logFailure} from './logFailure';

/** Opens the app's page in its store. Only iOS has an app that opens links to Apple's store. */
export async function openStoreListing() {
  const {appStore, storeListing} = settings;
  const address = platform.name === 'ios' ? byLang(storeListing.zh, storeListing.en) : appStore;
  await logFailure('Opening the store', () => Linking.openURL(address));
}
