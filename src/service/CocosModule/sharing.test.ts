import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {GameType} from '#/data/DataType';
import {ShareConfigKey} from '#/data/Enumerations';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {GamePopupItem} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {WeChatService} from '#/service/WeChatService';
import {setLanguage} from '#/testing';
import {CocosModule} from '.';

beforeAll(async () => {
  setLanguage('zh');
  await WeChatService.getInstance().init();
  await CocosModule.cocosRunSubGame('make_ten', []);
});

test('a result is shared with the data of the game and of its catalogue entry', async () => {
  const share = jest.spyOn(ShareManager.getInstance(), 'share').mockResolvedValue();
  jest.spyOn(PackageManager.getInstance(), 'getGameKey').mockReturnValue('make_ten');
  GameManager.getInstance().setInitParams({chapter: '2'});
  const popup = jest.spyOn(StoreManager.getInstance(), 'getGamePopupInfo');
  popup.mockReturnValue({
    label: '凑十',
    type: GameType.LEVEL_MODE,
    children: [{game_id: 'make_ten.2', title: '快手'}],
  } as GamePopupItem);
  Object.assign(CocosModule, {gameLevel: 1005, gameScore: 7, challengeId: 4, challengeScore: 90});
  const extInfoOf = async (shareConfigKey: ShareConfigKey) => {
    await CocosModule._zorCallback('CocosModule.shareGame', {shareConfigKey, roomid: 9}, []);
    return share.mock.lastCall?.[2];
  };
  const common = {chapter: '2', roomid: 9, gameKey: 'make_ten'};
  expect(await extInfoOf(ShareConfigKey.GAME)).toEqual({
    ...common,
    label: '凑十',
    gameType: GameType.LEVEL_MODE,
    mode: '快手',
    currentLevel: 5,
    isLandscape: false,
    score: 7,
  });
  GLOBAL.challengeList = [{id: 4, title: {'zh-cn': '凑十大赛', 'en-us': 'Cup'}} as ChallengeInfo];
  ChallengeManager.getInstance().setAvatar('1001_2003.png');
  const challenge = {
    ...common,
    avatar: '1001_2003.png',
    challengeTitle: '凑十大赛',
    shareChannel: 'result',
    challengeId: 4,
  };
  expect(await extInfoOf(ShareConfigKey.CHALLENGE_ACHIEVEMENT)).toEqual({...challenge, posterTitle: ''});
  const result = {user_rank: {}, user_count: 1} as typeof CocosModule.newChallengeResult;
  Object.assign(CocosModule, {oldChallengeResult: result, newChallengeResult: result});
  expect((await extInfoOf(ShareConfigKey.CHALLENGE_ACHIEVEMENT))?.posterTitle).toBe('最高分达到90分！');
});

test('an invitation opens a WeChat chat, or a toast if WeChat is missing', async () => {
  const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockReturnValue();
  const invite = () =>
    CocosModule._zorCallback(
      'inviteWechatFriends',
      {title: 'T', description: 'D', imgurl: 'https://a.test/i.png', link: 'https://a.test/'},
      [],
    );
  await invite();
  expect(device.otherApps.chat).toMatchObject({kind: 'page', message: {scene: 0, webpageUrl: 'https://a.test/'}});
  device.set({appState: 'active', weChat: false});
  await invite();
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({contentText: '没有安装微信', delay: 1500}));
});
