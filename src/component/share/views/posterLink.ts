import {SENSOR_SHARE_URL_CUSTOME} from '#/common/Constants';
import type {ShareConfigKey} from '#/data/Enumerations';
import {UserData} from '#/service/UserData';

/** What a poster's QR code opens: the share page, which learns who shares, and from where. */
export const posterLink = (from: string, scene: ShareConfigKey) =>
  `${SENSOR_SHARE_URL_CUSTOME}&user_id=${encodeURIComponent(UserData.getIdentify() ?? '')}&from=${from}&share_from=${scene}`;
