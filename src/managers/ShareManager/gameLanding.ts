import {settings} from '../../../common/settings';
import type {UserInfo} from '#/data/types/account';
import type {ShareExtInfo} from '#/data/types/sharing';
import {StoreManager} from '#/managers/StoreManager';

/** Escapes only the two characters that would end the value. */
const plain = (value: unknown) => String(value ?? '').replace(/[&#]/g, encodeURIComponent);

/** Address of the page that draws a game's poster. It follows neither the environment nor the chosen CDN. */
export function gameLandingPage({userCode}: Pick<UserInfo, 'userCode'>, extInfo: ShareExtInfo) {
  const {title, subtitle, image, gameKey, chapter, description, isLandscape = false, report} = extInfo;
  const members = [
    `headImage=${encodeURIComponent(StoreManager.getInstance().getUserInfo().headimgurl)}`,
    ...Object.entries({
      title,
      subtitle,
      image,
      gamekey: gameKey,
      chapter,
      description,
      is_landscape: isLandscape,
      user_code: userCode,
    }).map(([name, value]) => `${name}=${plain(value)}`),
    ...(report ? [`report=${encodeURIComponent(JSON.stringify(report))}`] : []),
  ];
  return `${settings.web}h5/landing/game/index.html?subtype=2&type=messageshare&des=0&${members.join('&')}`;
}
