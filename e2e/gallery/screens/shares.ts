import {GLOBAL} from '#/common/Global';
import {ShareConfigKey} from '#/data/Enumerations';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {ShareExtInfo} from '#/data/types/sharing';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import type {Cases} from '../overlays/Case';

const share =
  (scene: ShareConfigKey, extInfo: ShareExtInfo = {}) =>
  () =>
    void ShareManager.getInstance().share(scene, StoreManager.getInstance().getUserInfo(), extInfo);

/** The list of challenges is fetched by pages that are still to come. */
function shareChallenge(is_participate: boolean) {
  const challenge = {
    id: 7,
    title: {'zh-cn': '凑十大赛', 'en-us': 'Make ten cup'},
    game_id: 'make_ten.1.5',
    is_participate,
  } as ChallengeInfo;
  GLOBAL.challengeList = [challenge];
  const posterTitle = GLOBAL.shortLang === 'zh' ? '最高分达到128分！' : 'Best score: 128!';
  share(ShareConfigKey.CHALLENGE_FRIEND, {gameKey: 'make_ten', challengeId: 7, shareChannel: 'detail', posterTitle})();
}

const game = {gameKey: 'nim', chapter: 1, isLandscape: false, score: 12};

export const shares: Cases = {
  'Share, friends': share(ShareConfigKey.MY_FRIEND, {problemSets: 12}),
  'Share, game': () =>
    share(ShareConfigKey.GAME, {...game, label: GLOBAL.shortLang === 'zh' ? '西瓜大战' : 'Melon Match'})(),
  'Share, challenge': () => shareChallenge(false),
  'Share, finished challenge': () => shareChallenge(true),
  'Share, page': share(ShareConfigKey.ACTIVITY),
  'Share, no poster': share(ShareConfigKey.ORAL_CALC),
};
