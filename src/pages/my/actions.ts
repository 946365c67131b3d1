import {Share} from 'react-native';
import {platform} from '../../../common/platform';
import {SENSOR_SHARE_URL_APP_STORE} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ShareConfigKey} from '#/data/Enumerations';
import type {Banner} from '#/data/types/popup';
import {goToRegister} from '#/flows/loginRoad';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {goToContactPage, openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {shuffleArray} from '#/utils/Utils';
import {InviteShareTexts} from './inviteTexts';

/** Runs `then` after the parent gate, which has to be passed once per run of the app. */
function passGate(then: () => void, names: {entryPoint: string; passedFor: string}) {
  if (GLOBAL.isVerify) return then();
  const callBack = () => {
    const extraDetail = {entry_point: names.passedFor};
    AnalyticsModule.clickEvent({eventName: 'Verify_Pass', eventDetail: 'My', extraDetail});
    then();
  };
  readyNavigator()?.navigate('verify', {isLandScape: false, entryPoint: names.entryPoint, callBack});
}

export function onJump2Settings() {
  AnalyticsModule.click('Settings');
  const open = () => {
    readyNavigator()?.navigate('Settings');
    LocalStorageHelper.finishedSettingsHint = true;
  };
  passGate(open, {entryPoint: 'Settings', passedFor: 'Settings'});
}

export function jump2ReportList() {
  AnalyticsModule.click('my-report');
  const {is_binding_fuwuhao, is_follow_fuwuhao} = store.getState().user;
  if (GLOBAL.shortLang !== 'zh' || (is_binding_fuwuhao && is_follow_fuwuhao)) {
    readyNavigator()?.navigate('Report');
    return;
  }
  AnalyticsModule.click('show_official_account');
  openDialog({type: 'OfficialAccount'});
}

/** Shares the poster for the Chinese chat apps, as configured by the server. */
function sharePoster() {
  const user = StoreManager.getInstance();
  const grade = KnowledgeManager.getInstance().getGradeInfo(user.getGradeSemId() ?? '');
  const problemSets = grade?.finished_problem_sets_num ?? 0;
  void ShareManager.getInstance().share(ShareConfigKey.MY_FRIEND, user.getUserInfo(), {problemSets});
}

async function shareText(content: string) {
  const url = SENSOR_SHARE_URL_APP_STORE;
  // Android's share sheet only passes on the message.
  const message = platform.name === 'android' ? `${content} ${url}` : content;
  const {action} = await Share.share({title: content, message, url});
  Log.i('The invitation : ', action);
}

export function onShare() {
  AnalyticsModule.clickEvent({eventName: 'ShareBtn', eventDetail: 'InviteFriends'});
  const {share_list} = byLang(InviteShareTexts.zh, InviteShareTexts.en);
  shuffleArray(share_list);
  if (GLOBAL.shortLang === 'zh') sharePoster();
  else void logFailure('The invitation', () => shareText(share_list[0]!.content));
}

export function jumpToQuestionnaire([banner]: Banner[], onOpened: () => void) {
  AnalyticsModule.click('Questionnaire');
  const open = () => {
    void UrlNavigationService.getInstance().handleUrl(banner?.url);
    onOpened();
  };
  passGate(open, {entryPoint: 'my', passedFor: 'Questionnaire'});
}

const HD_INVITATION = 28;
export function openInvitation(banners: Banner[]) {
  AnalyticsModule.clickEvent({eventName: 'Banner', eventDetail: String(HD_INVITATION)});
  const url = banners.find(({id}) => id === HD_INVITATION)?.url ?? '';
  void UrlNavigationService.getInstance().handleUrl(url, 'hd');
}

export function onJump2ContactUs() {
  AnalyticsModule.click('Contact_us');
  goToContactPage('?mode=hd', {isLandscape: true});
}

/** Opens the list of kids. A guest has none. */
export function jump2PersonalInfo() {
  if (!StoreManager.getInstance().getIsRegisteredUser()) return;
  AnalyticsModule.click('kids');
  readyNavigator()?.navigate('kids');
}

export function jump2Login() {
  AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'My_Page'});
  goToRegister(byLang({}, {isLandscape: false, sensorsdataparams: {entry_point: 'RegisterButton'}}));
}
