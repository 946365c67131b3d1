import {getIpAddress, getUserAgent} from 'react-native-device-info';
import {platform} from '../../../../common/platform';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {toQuery} from '#/common/toQuery';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {maskSecrets} from '#/utils/maskSecrets';
import {isFirstActivation, noteActivation} from './activation';
import {encryptInfo, md5Text} from './ciphers';
import {askJson} from './request';

type Request = {
  conv_type: string;
  sign_key: string;
  encrypt_key: string;
  oaid?: string;
  /** In ms. */
  conv_time?: number;
  client_ip?: string;
  appid?: string;
  customer_id?: string;
  imei?: string;
};

/** Whether a device counts only once. */
const checkDuplication = (conversion: string) => conversion === 'APP_ACTIVE_NEW';

const log = (label: string, text: string) => console.log('uploadXiaomiLog', label, text);

async function describeDevice(oaid: string, {client_ip, conv_time = Date.now(), imei}: Request) {
  const address = client_ip ?? (await getIpAddress());
  const known = {conv_time, client_ip: !address || address === 'unknown' ? '127.0.0.1' : address};
  return toQuery(oaid || imei ? {oaid, ...known} : {...known, ua: await getUserAgent()});
}

export async function uploadXiaomiLog(request: Request) {
  if (platform.name !== 'android' || GLOBAL.downloadChannel !== '小米应用商店') return undefined;
  const {conv_type, sign_key, encrypt_key} = request;
  const {address, XIAOMI_APP_ID, XIAOMI_CUSTOMER_ID} = settings.ads.xiaomi;
  const oaid = request.oaid ?? (await ZorNativeModule.getOaid()) ?? '';
  const isOnce = checkDuplication(conv_type);
  if (isOnce && !(await isFirstActivation(oaid))) {
    console.log('xiaomi重复oaid，不需要上报广告平台');
    return undefined;
  }

  const properties = await describeDevice(oaid, request);
  const sign = md5Text(`${sign_key}&${encodeURIComponent(properties)}`);
  const data = `${properties}&${toQuery({sign})}`;
  log('md5Property', sign);
  log('baseData', data);
  // Together with the data above, the encrypted text would reveal the key.
  log('info', '***');
  const query = toQuery({
    appId: request.appid ?? XIAOMI_APP_ID,
    info: encryptInfo(data, encrypt_key),
    conv_type,
    customer_id: request.customer_id ?? XIAOMI_CUSTOMER_ID,
  });
  const reply = await askJson<{code?: number}>(`${address}/global/log?${query}`);
  if (reply?.code !== 1) return undefined;
  if (isOnce) noteActivation(oaid);
  console.log('xiaomiResult', maskSecrets(reply));
  return reply;
}
