import {platform} from '../../../../common/platform';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {toQuery} from '#/common/toQuery';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {maskSecrets} from '#/utils/maskSecrets';
import {isFirstActivation, noteActivation} from './activation';
import {PACKAGE, postJson} from './request';

type Item = {cvType: string; userIdType?: string; userId?: string; cvTime?: number};
type Request = {dataList: Item[]; pkgName?: string; srcId?: string; srcType?: string};

export async function uploadVIVOLog(request: Request) {
  if (platform.name !== 'android' || GLOBAL.downloadChannel !== 'VIVO应用商店') return undefined;
  const {address, VIVO_ACCESS_TOKEN, VIVO_SRC_ID} = settings.ads.vivo;
  const {pkgName = PACKAGE, srcId = VIVO_SRC_ID, srcType = 'APP'} = request;
  const oaid = (await ZorNativeModule.getOaid()) ?? '';
  const isActivation = request.dataList[0]?.cvType === 'ACTIVATION';
  if (isActivation && !(await isFirstActivation(oaid))) {
    console.log('Vivo重复oaid，不需要上报广告平台');
    return undefined;
  }

  const now = Date.now();
  const dataList = request.dataList.map(({userIdType = 'OAID', userId = oaid, cvTime = now, ...item}) => ({
    ...item,
    userIdType,
    userId,
    cvTime,
  }));
  const query = toQuery({access_token: VIVO_ACCESS_TOKEN, timestamp: now, nonce: now});
  const reply = await postJson<{code?: number}>(
    `${address}/openapi/v1/advertiser/behavior/upload?${query}`,
    JSON.stringify({pkgName, srcId, srcType, dataList}),
  );
  console.log('vivoResult', maskSecrets(reply));
  if (reply?.code === 0 && isActivation) noteActivation(oaid);
  return reply;
}
