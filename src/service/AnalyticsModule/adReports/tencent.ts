import {getAndroidId} from 'react-native-device-info';
import {platform} from '../../../../common/platform';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {toQuery} from '#/common/toQuery';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {maskSecrets} from '#/utils/maskSecrets';
import {md5Text} from './ciphers';
import {describeFailure, postJson} from './request';

/** For installs from the paid channel of Tencent's store alone. */
export async function reportToQQApp({action_type}: {action_type: string}) {
  if (platform.name !== 'android' || !GLOBAL.downloadChannel.startsWith('应用宝付费')) return;
  const {address, TENCENT_ACCESS_TOKEN, TENCENT_ACCOUNT_ID, TENCENT_USER_ACTION_SET_ID} = settings.ads.tencent;
  const oaid = (await ZorNativeModule.getOaid()) ?? '';
  const user_id = {hash_oaid: md5Text(oaid), hash_android_id: md5Text(await getAndroidId())};
  const now = Date.now();
  const query = toQuery({access_token: TENCENT_ACCESS_TOKEN, timestamp: now, nonce: now});
  const body = JSON.stringify({
    account_id: TENCENT_ACCOUNT_ID,
    user_action_set_id: TENCENT_USER_ACTION_SET_ID,
    actions: [{action_time: Math.ceil(now / 1000), action_type, user_id}],
  });
  const reply = await postJson(`${address}/v1.3/user_actions/add?${query}&fields`, body, {
    'Content-Type': 'application/json',
  }).catch(describeFailure);
  console.log('应用宝上报', action_type, maskSecrets(reply));
}
