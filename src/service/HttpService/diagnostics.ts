import NetInfo from '@react-native-community/netinfo';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';
import {maskSecrets} from '#/utils/maskSecrets';

type Status = 'success' | 'failure';

export const withoutToken = (address: string) =>
  address
    .replace(/&?\buser_token=[^&#]*/g, '')
    .replace('?&', '?')
    .replace(/\?$/, '');

/** The diagnostics of a request that begins now. Log and analytics mask secrets themselves. */
export function diagnosticsOf(address: string, fields: object) {
  const started = Date.now();
  const query_name = withoutToken(address);

  return {
    print(status: Status, result: unknown) {
      if (!EnvManager.getInstance().isOpenNetworkDebug()) return;
      const line = {query_name, fields: JSON.stringify(fields), result: JSON.stringify(result)};
      console.log(`fetch ${status}:`, maskSecrets(line));
    },

    track(status: Status, label: string, outcome: unknown) {
      if (DataDB.getItem(`${APP_SWITCH_KEY}http_analyze_switch`) !== 'on') return;
      const result = `${label}: ${JSON.stringify(outcome)}, timeOffset: ${Date.now() - started}`;
      AnalyticsModule.track('debug', {status, query_name, fields: JSON.stringify(fields), result});
    },

    async log(reason: unknown) {
      const {type, isConnected} = await NetInfo.fetch();
      const lines = [`url : ${query_name}`, `errMsg : ${reason}`, `netType : ${type}`, `isConnected : ${isConnected}`];
      Log.d(`Http Request Error :\n${lines.join(',\n')}`);
    },
  };
}
