import {GLOBAL} from '#/common/Global';
import {ShareConfigKey} from '#/data/Enumerations';
import type {ShareExtInfo} from '#/data/types/sharing';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {WeChatService} from '#/service/WeChatService';
import {byLang} from '#/utils';
import type {CocosModule} from './index';

type Bridge = typeof CocosModule;

function challengeResult({challengeId, challengeScore, newChallengeResult, oldChallengeResult}: Bridge): ShareExtInfo {
  const isCompared = newChallengeResult && oldChallengeResult;
  const challenges = ChallengeManager.getInstance();
  const {played} = challenges;
  const challenge = GLOBAL.challengeList?.find(({id}) => id === challengeId) ?? played;
  return {
    avatar: challenges.getAvatar(),
    challengeTitle: challenge?.title[GLOBAL.lang],
    posterTitle: isCompared ? byLang(`最高分达到${challengeScore}分！`, `Best score: ${challengeScore}!`) : '',
    shareChannel: 'result',
    challengeId,
    challenge: played,
  };
}

function gameResult({gameLevel, gameScore}: Bridge, gameKey: string, chapter?: string | number): ShareExtInfo {
  const game = StoreManager.getInstance().getGamePopupInfo(gameKey, chapter);
  return {
    label: game?.label ?? '',
    gameType: game?.type,
    mode: game?.children.find(({game_id}) => game_id === `${gameKey}.${chapter}`)?.title ?? '',
    currentLevel: Number(gameLevel) % 1000,
    isLandscape: PackageManager.getInstance().checkLandscape(gameKey),
    score: gameScore,
  };
}

const gameScenes: readonly string[] = [ShareConfigKey.GAME, ShareConfigKey.PK_ACHIEVEMENT, ShareConfigKey.PK_FRIEND];

/** Opens the share sheet over the game. */
export function shareGame(this: Bridge, {shareConfigKey, roomid}: {shareConfigKey: ShareConfigKey; roomid?: unknown}) {
  const gameKey = PackageManager.getInstance().getGameKey();
  const chapter = GameManager.getInstance().getInitParams()?.chapter;
  void ShareManager.getInstance().share(shareConfigKey, StoreManager.getInstance().getUserInfo(), {
    chapter,
    roomid,
    gameKey,
    ...(shareConfigKey === ShareConfigKey.CHALLENGE_ACHIEVEMENT && challengeResult(this)),
    ...(gameScenes.includes(shareConfigKey) && gameResult(this, gameKey, chapter)),
  });
}

type Invitation = {title: string; description: string; imgurl: string; link: string};

export async function inviteWechatFriends({title, description, imgurl, link}: Invitation) {
  const weChat = WeChatService.getInstance();
  if (await weChat.isWXAppInstalled()) {
    const page = {scene: 0, title, description, thumbImageUrl: imgurl, webpageUrl: link};
    // Not awaited: it settles when the user returns from WeChat, and the game needs its answer now.
    weChat.shareWebpage(page).catch((error: unknown) => console.warn(`邀请好友失败： ${(error as Error)?.message}`));
    return;
  }
  AnalyticsModule.clickEvent({eventName: 'InviteWechatFriends', eventDetail: 'Wechat_Not_Install'});
  ToastManager.getInstance().show({
    contentText: byLang('没有安装微信', 'WeChat is not installed'),
    rightImg: Images.GENERAL.RABBIT,
    delay: 1500,
  });
}
