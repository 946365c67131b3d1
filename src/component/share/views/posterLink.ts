import {settings} from '../../../../common/settings';
import {SENSOR_SHARE_URL_CUSTOME} from '#/common/Constants';
import type {ShareConfigKey} from '#/data/Enumerations';
import {StoreManager} from '#/managers/StoreManager';
import {UserData} from '#/service/UserData';

/** What a poster's QR code opens: the share page, which learns who shares, and from where. */
export const posterLink = (from: string, scene: ShareConfigKey) =>
  `${SENSOR_SHARE_URL_CUSTOME}&user_id=${encodeURIComponent(UserData.getIdentify() ?? '')}&from=${from}&share_from=${scene}`;

/** What the code on a poster of practice opens: the page on which a friend takes up the invitation. */
export function rewardLink(channel: string) {
  const user = StoreManager.getInstance();
  const page = `${settings.web}h5/landing/invite-reward/invite-reward/getReward.html`;
  return `${page}?userCode=${user.getUserCode() ?? ''}&subid=${user.getSubId() ?? ''}&channel=${channel}`;
}
