// Checks and look-ups that a step of a link can ask for before its target opens. One that throws stops the step.
import {CommonActions} from '@react-navigation/native';
import {chunk, isPlainObject} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {showLogin} from '#/flows/loginRoad';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import type {LoginResult} from '#/service/above';
import {PermissionService} from '#/service/PermissionService';
import {openScreen} from '#/service/UrlNavigationService/appPage';
import {routeParams} from '#/service/UrlNavigationService/parameters';
import {WeChatService} from '#/service/WeChatService';
import {byLang} from '#/utils';
import {leaveToLoginStart, readyNavigator} from '#/utils/NavigationUtils';

const LOGIN_ERROR = 'login error';
const NO_WECHAT = '微信未安装';

const showFailure = (contentText: string) =>
  ToastManager.getInstance().show({contentText, headerImg: Images.GENERAL.RABBIT_CRY});

/** The running challenge of a game. */
async function getFirstChallengeID(gameKey: unknown) {
  await ChallengeManager.getInstance().freshList();
  const challenge = ChallengeManager.getInstance().getChallengeId(gameKey);
  if (!challenge?.id) throw new Error('challengeId is null');
  return {challengeId: challenge.id};
}

/** Lets the link through for one account only. `pairs` is "userCode_<code>", perhaps among other names and values. */
async function checkUserLogin(pairs: unknown) {
  if (typeof pairs !== 'string') throw new Error(LOGIN_ERROR);
  const {userCode} = Object.fromEntries(chunk(pairs.split('_'), 2));
  const user = StoreManager.getInstance();
  const isMeant = () => Boolean(userCode) && user.getUserCode() === userCode;
  if (isMeant()) return;

  // Any web page can send such a link.
  if (user.getIsRegisteredUser() && !GLOBAL.isVerify) {
    await openScreen('PUSH', 'verify', {isLandScape: false});
    if (!GLOBAL.isVerify) throw new Error(LOGIN_ERROR);
  }
  await PermissionService.getInstance().enterGuest();
  const {status} = await new Promise<LoginResult>(showLogin);
  if (status === 'ok' && isMeant()) return;
  // No message when the user has closed the login page.
  if (status === 'ok' || status === 'error')
    showFailure(byLang('登录失败，请重试！', 'Login failed. Please try again!'));
  // The logout may have left a guest who has never seen the guide, and has no home yet.
  if (!user.getIsRegisteredUser() && !user.isFinishGuide()) leaveToLoginStart();
  throw new Error(LOGIN_ERROR);
}

async function checkWX(_value?: unknown) {
  if (await WeChatService.getInstance().isWXAppInstalled()) return;
  showFailure(byLang('微信未安装！', 'WeChat is not installed!'));
  throw new Error(NO_WECHAT);
}

/** Without WeChat, the given web page opens in place of the link's target. */
async function checkWXBeforLinking(webPage: unknown) {
  if (await WeChatService.getInstance().isWXAppInstalled()) return;
  const params = isPlainObject(webPage) ? routeParams(webPage) : {};
  if (params.source) readyNavigator()?.dispatch(CommonActions.navigate('CommonWeb', params));
  throw new Error(NO_WECHAT);
}

/** Each takes the value of its key, and may return parameters to add to the step. */
export const UrlNavigationParaProvider = {getFirstChallengeID, checkUserLogin, checkWX, checkWXBeforLinking};

/** From a key of a step to its provider. */
export const ProviderParaFuncMap: Record<string, keyof typeof UrlNavigationParaProvider> = {
  func_new_first_challenge_id: 'getFirstChallengeID',
  func_new_to_check_user_login: 'checkUserLogin',
  func_new_to_check_wx: 'checkWX',
  func_new_to_check_wx_before_linking: 'checkWXBeforLinking',
};
