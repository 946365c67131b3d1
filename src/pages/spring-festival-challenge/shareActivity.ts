import {settings} from '../../../common/settings';
import {WeChatService} from '#/service/WeChatService';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {isTestServer} from './gameLink';
import {showNotice} from './useCampaignAction';

/** The page on which friends help this kid. Its address is public, so it contains the kid's id but no token. */
export function friendHelpPage() {
  const {user_code, subid} = store.getState().user;
  const folder = isTestServer() ? 'prerelease' : 'landing';
  const page = 'spring-festival-challenge/spring-festival-challenge/friend-help.html';
  return `${settings.web}h5/${folder}/${page}?user_code=${user_code}&subid=${subid}`;
}

/** `scene`: 0 for a chat, 1 for the timeline. */
export async function shareActivity(scene: 0 | 1) {
  const weChat = WeChatService.getInstance();
  if (!(await weChat.isWXAppInstalled())) {
    AnalyticsModule.click('share_coin_challenge_2024_not_installed_wx');
    showNotice(byLang('未安装微信，无法分享', 'WeChat is not installed, so you cannot share'));
    return;
  }
  AnalyticsModule.click(`share_coin_challenge_2024_${scene}`);
  await weChat.shareWebpage({
    webpageUrl: friendHelpPage(),
    title: byLang('压岁钱大挑战，快乐一触即发-快来点击为TA助力吧', 'Coin Challenge: tap to help your friend'),
    description: byLang(
      '第1名可获得价值898元的Zometool Creator3套装哦，快来看看吧',
      'The first prize is a Zometool Creator3 set. Come and see!',
    ),
    thumbImageUrl: `${settings.web}static/tibbo_math/introduction/images/favicon.jpg`,
    scene,
  });
}
