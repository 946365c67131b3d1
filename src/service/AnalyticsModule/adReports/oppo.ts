import {getManufacturer} from 'react-native-device-info';
import {platform} from '../../../../common/platform';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {maskSecrets} from '#/utils/maskSecrets';
import {isFirstActivation, noteActivation} from './activation';
import {encryptAes, md5Text} from './ciphers';
import {PACKAGE, postJson} from './request';

type Request = {
  /** 1 is an activation. */
  dataType: number;
  oaid?: string;
  pkg?: string;
  type?: number;
  channel?: number;
  /** 1: the ad `adId` gets the credit. */
  ascribeType?: number;
  adId?: string;
  /** Goes along with `dataType` 8. */
  customType?: number;
};

export async function uploadOppoLog(request: Request) {
  if (platform.name !== 'android' || GLOBAL.downloadChannel !== 'OPPO应用商店') return undefined;
  const {dataType, pkg = PACKAGE, type = 0, channel = 1, ascribeType = 0, adId, customType} = request;
  const {address, OPPO_OUID_KEY, OPPO_SIGN_SALT} = settings.ads.oppo;
  const oaid = request.oaid ?? (await ZorNativeModule.getOaid()) ?? '';
  if ((await getManufacturer()) !== 'OPPO') return undefined;
  if (ascribeType === 1 && !adId) throw new Error('ascribeType为1是，需要填写adid');
  const isActivation = dataType === 1;
  if (isActivation && !(await isFirstActivation(oaid))) {
    console.log('Oppo重复oaid，不需要上报广告平台');
    return undefined;
  }

  const timestamp = Date.now();
  const ouId = encryptAes(oaid, OPPO_OUID_KEY);
  const custom = dataType === 8 ? {customType} : {};
  // The signature covers these very bytes, and the platform expects the members in this order.
  const body = JSON.stringify({ouId, timestamp, pkg, dataType, channel, type, ascribeType, ...custom});
  const reply = await postJson<{ret?: number}>(`${address}/api/uploadActiveData`, body, {
    timestamp: String(timestamp),
    signature: md5Text(body + timestamp + OPPO_SIGN_SALT),
  });
  console.log('oppoResult', maskSecrets(reply));
  if (reply?.ret === 0 && isActivation) noteActivation(oaid);
  return reply;
}
