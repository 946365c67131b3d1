import {useEffect, useRef, useState} from 'react';
import {Keyboard, type TextInput} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {normalize} from '#/common/rules/contact';
import {LoginType} from '#/data/DataType';
import type {LoginData, ManualLoginParams} from '#/data/types/account';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {unpackGradeData} from '#/state/actions/CocosActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {resetTo} from '#/utils/NavigationUtils/readyNavigator';
import {OrientationUtils} from '#/utils/OrientationUtils';
import {registerGuest} from '../guest';
import {isWholeCode, limitPhone} from '../Login/rules';
import {useLoginCode} from '../useLoginCode';
import {contactError, failureText} from './rules';

const METHOD = '验证码登录';

/** On leaving, restores the landscape orientation of a video page below. */
function useOrientationBelow() {
  useEffect(
    () => () => {
      const {currentScreen, preScreen} = GLOBAL;
      const below = currentScreen === 'ManualLogin' ? preScreen : currentScreen;
      if (below === 'OnlineVideo') OrientationUtils.lockToLandscape();
    },
    [],
  );
}

/** State and actions of the login by code, up to the next screen. */
export function useManualLogin(params?: ManualLoginParams) {
  const {loginType, loginPage, callback} = params ?? {};
  const [contactInfo, setContactInfo] = useState('');
  const isPhone = loginType === LoginType.PHONE;
  const contact = isPhone ? {phone: contactInfo} : {email: normalize.email(contactInfo)};
  const loginCode = useLoginCode(contact);
  const {code, setCode: _onInputCode, secondsLeft: disabledSeconds, stopWaiting, loading, whileLoading} = loginCode;
  const codeField = useRef<TextInput>(null);
  const navigation = useNavigation();
  useOrientationBelow();

  const isFromLaunch = loginPage === 'LoginLaunch';
  const answer = (isLogin: boolean) => typeof callback === 'function' && callback({isLogin});
  const _jump2Main = () => resetTo('Main');
  const _jump2Novice = () => resetTo('Novice');

  function recordPress(eventName: string) {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    AnalyticsModule.clickEvent({eventName, eventDetail: `${contactInfo}_`});
  }
  function _checkContactInfoVaild() {
    const error = contactError(contact.phone ?? contact.email, loginType);
    if (error) toast(error);
    return error === undefined;
  }
  function _checkCodeValid() {
    const isValid = isWholeCode(code);
    if (!isValid) toast(Strings.login_error_code);
    return isValid;
  }

  function _onInputContactInfo(text: string) {
    // The waiting time only applies to the old contact.
    stopWaiting();
    setContactInfo(isPhone ? limitPhone(text) : text);
  }

  async function sendCode() {
    const isSent = await loginCode.send();
    if (isSent) codeField.current?.focus();
    else if (isSent === false) toast(byLang('验证码发送失败，请重试', 'The code could not be sent, try again'));
  }
  function _onSendCode() {
    recordPress('ManualLoginPage_SendCode');
    if (_checkContactInfoVaild()) void whileLoading(sendCode);
  }

  /** Navigates only from this page: the parent may have left it, or opened another screen, during the login. */
  function goOn(hadGuide: boolean, {is_finish_guide, child_grade}: LoginData['user_info']) {
    const whenInFront = (leave: () => void) => () => navigation.isFocused() && leave();
    if (!hadGuide && !is_finish_guide && !child_grade) whenInFront(_jump2Novice)();
    else void store.dispatch(unpackGradeData(whenInFront(isFromLaunch ? _jump2Main : navigation.goBack)));
  }

  /** `reason`: the server's error code. Without an answer it is "", and the opener of the page goes on waiting. */
  function fail(reason: string) {
    if (reason) answer(false);
    stopWaiting();
    loginCode.fail(METHOD, contact, reason, failureText(reason));
  }

  async function logIn() {
    await PermissionService.getInstance().ensureGuest();
    const isSameUser = DataDB.userStamp();
    const {data, error} = await FunService.getInstance().codeLogin(contact, code);
    if (!isSameUser()) return;
    if (!data) return fail(String(error?.code ?? ''));
    AnalyticsModule.registerUser('', METHOD, data.phone, data.email, true);
    // Read before the login, which marks the guide as finished for every known account.
    const hadGuide = Boolean(store.getState().user.is_finish_guide);
    await UserData.loginUser(data);
    answer(true);
    Keyboard.dismiss();
    goOn(hadGuide, data.user_info);
    AnalyticsModule.trackDebug('ManualLoginPage : register user over');
  }
  function _onDone() {
    recordPress('ManualLoginPage_Login');
    if (!_checkContactInfoVaild() || !_checkCodeValid()) return;
    void whileLoading(logIn);
  }

  function _onJump2NoviceAsGuest() {
    void registerGuest('ManualLoginPage');
    AnalyticsModule.click('ManualLoginPage_Jump2NoviceAsGuest');
    _jump2Novice();
  }

  function _onCancel() {
    if (!navigation.isFocused()) return;
    answer(false);
    if (isFromLaunch) _onJump2NoviceAsGuest();
    else navigation.goBack();
  }

  const state = {contactInfo, code, disabledSeconds, loading, codeField};
  return {...state, _onInputContactInfo, _onInputCode, _onSendCode, _onDone, _onCancel};
}
