/*
 * Renders nothing, but on iOS checks once after mounting whether the phone seems offline while
 * cellular data is off for the app. If so, an alert offers the way to the settings.
 */
import {useEffect} from 'react';
import {Alert, Linking} from 'react-native';
import {askPhone} from '../../../../common/askPhone';
import {isOffline, readNetwork} from '../../../../common/network';
import {platform} from '../../../../common/platform';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {CellularNetworkPermission} from '#/utils/CellularNetworkPermission';
import {logFailure} from '#/utils/logFailure';

const CELLULAR_OFF = 1;
const openSettings = () => void logFailure('Opening the settings', () => Linking.openURL('app-settings:'));

async function hasCellularOff() {
  // With a connection the permission doesn't matter, so the phone is asked for it only when
  // offline.
  if (!isOffline(await readNetwork())) return false;
  return (await askPhone(() => CellularNetworkPermission.checkPermission())) === CELLULAR_OFF;
}

/** iOS lets people switch cellular data off for one app, which then only seems to be offline. */
export function CelluarNetworkOff() {
  useEffect(() => {
    if (platform.name !== 'ios') return undefined;
    let isMounted = true;
    async function warn() {
      // `isMounted` is read after the wait, so that a component removed in the meantime no longer
      // opens an alert.
      if (!(await hasCellularOff()) || !isMounted) return;
      Alert.alert('', Strings.formatString(Strings.cellular_off_warning, byLang('蜂窝', 'mobile')), [
        {text: Strings.have_known},
        {text: Strings.settings, onPress: openSettings},
      ]);
    }
    void warn();
    return () => {
      isMounted = false;
    };
  }, []);
  return null;
}
