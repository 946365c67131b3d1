import {settings} from '../../../../common/settings';
import {SENSOR_SHARE_URL_CUSTOME} from '#/common/Constants';
import type {ShareConfigKey} from '#/data/Enumerations';
import {StoreManager} from '#/managers/StoreManager';
import {UserData} from '#/service/UserData';

/** The link in a poster's QR code: the share page, with the user and the origin of the share. */
export const posterLink = (from: string, scene: ShareConfigKey) =>
  `${SENSOR_SHARE_URL_CUSTOME}&user_id=${encodeURIComponent(UserData.getIdentify() ?? '')}&from=${from}&share_from=${scene}`;

/** The link in the QR code of practice posters: the page on which a friend accepts the invitation. */
export function rewardLink(channel: string) {
  const user = StoreManager.getInstance();
  const page = `${settings.web}h5/landing/invite-reward/invite-reward/getReward.html`;
  return `${page}?userCode=${user.getUserCode() ?? ''}&subid=${user.getSubId() ?? ''}&channel=${channel}`;
}
