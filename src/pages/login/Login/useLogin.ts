import {useRef, useState} from 'react';
import {Keyboard} from 'react-native';
import {isEmptyObject} from 'es-toolkit';
import {LenovoAccountModule} from '../../../../modules/LenovoAccountModule';
import {LoginStatus} from '#/data/DataType';
import type {LoginData, LoginRoadParams} from '#/data/types/account';
import {endRoad} from '#/flows/loginRoad';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {StoreManager} from '#/managers/StoreManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import type {Reply} from '#/service/HttpService/post';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {useAppSelector} from '#/state/AppStore';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {useLoginCode} from '../useLoginCode';
import {entryPoint, recordClick, recordRequest} from './analytics';
import {codeAfterInput} from './codeAfterInput';
import {checkContactInfoVaild, failureText, isWholeCode, reasonOf, RESEND_WAIT, resendLabel} from './rules';

export const PHONE_STEP = 0;
const CODE_STEP = 1;
type Step = typeof PHONE_STEP | typeof CODE_STEP;

const vibrate = () => HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
const isRegistered = () => StoreManager.getInstance().getIsRegisteredUser();

/** State and actions of the login, from the phone number to the session. */
export function useLogin(params?: LoginRoadParams) {
  const [phone, setPhone] = useState('');
  const [step, toPage] = useState<Step>(PHONE_STEP);
  const contact = {phone, email: ''};
  const loginCode = useLoginCode(contact, RESEND_WAIT);
  const {code, setCode, secondsLeft, loading, whileLoading, isMounted} = loginCode;
  const [failures, setFailures] = useState(0);
  /** Also after a failure, until a request from the phone step succeeds. */
  const [isResendLocked, lockResend] = useState(false);
  const hasLenovoId = useAppSelector(({user}) => Boolean(user.lenovo_openid));
  const road = useSyncedRef(params);
  /** Set after a login without a phone number. From then on, leaving the page counts as a success. */
  const unbound = useRef<LoginData>(undefined);

  const isBinding = () => hasLenovoId && !isRegistered();
  const finish = (status: LoginStatus, data?: LoginData) => endRoad(road.current, {status, ...(data && {data})});

  const onSendCode = (first: boolean) =>
    whileLoading(async () => {
      lockResend(true);
      vibrate();
      recordRequest('ManualLoginPage_SendCode', phone);
      const isSent = checkContactInfoVaild(phone) && (await loginCode.send());
      if (isSent === false) toast(Strings.code_send_error);
      if (!isSent) return;
      lockResend(false);
      if (first) toPage(CODE_STEP);
    });

  function fail(label: string, number: string | undefined, reason: string, isUnanswered = false) {
    setFailures(count => count + 1);
    loginCode.fail(label, {phone: number, email: ''}, reason, failureText(reason, isUnanswered));
  }

  async function handleReply(reply: Reply<LoginData>) {
    const {data, error} = reply;
    if (!data) return fail('登录', undefined, String(error?.code ?? error?.message ?? ''), isEmptyObject(reply));
    if (isBinding() && data.is_registered_user) AnalyticsModule.track('lenovo_bind_phone', entryPoint());
    await UserData.loginUser(data);
    if (!isMounted.current) return undefined;
    Keyboard.dismiss();
    if (isRegistered()) return finish(LoginStatus.Success, data);
    unbound.current = data;
    return undefined;
  }

  /** `ask` resolves to undefined if the user has cancelled. */
  const logIn = (ask: () => Promise<Reply<LoginData> | undefined>) =>
    whileLoading(async () => {
      await PermissionService.getInstance().ensureGuest();
      const reply = await ask().catch((error: unknown) => fail('验证码登录', phone, reasonOf(error)));
      if (reply && isMounted.current) await handleReply(reply);
    });

  function onDone() {
    vibrate();
    recordRequest('ManualLoginPage_Login', phone);
    if (!checkContactInfoVaild(phone)) return;
    if (!isWholeCode(code)) toast(Strings.login_error_code);
    else if (isBinding()) void logIn(() => UserData.bindLenovoOpenId(phone, code));
    else void logIn(() => FunService.getInstance().codeLogin(contact, code));
  }

  const onLenovoLogin = () =>
    logIn(async () => {
      const token = await LenovoAccountModule?.signIn?.();
      return token ? UserData.loginByLenovoOpenId(token) : undefined;
    });

  function onCancel() {
    recordClick('login_cancel');
    if (unbound.current) recordClick('lenovo_close_bind');
    finish(unbound.current ? LoginStatus.Success : LoginStatus.Cancel, unbound.current);
  }

  function onChangeNumber() {
    recordClick('login_verify_code_cancel');
    loginCode.stopWaiting();
    setCode('');
    toPage(PHONE_STEP);
  }

  const onInputCode = (text: string) => setCode(codeAfterInput(code, text));
  const resend = {disabled: isResendLocked || secondsLeft > 0, label: resendLabel(secondsLeft)};
  const state = {phone, code, step, loading, failures, resend, hasLenovoId};
  return {...state, setPhone, onInputCode, onSendCode, onDone, onLenovoLogin, onCancel, onChangeNumber};
}
export type LoginFlow = ReturnType<typeof useLogin>;
