import {useState} from 'react';
import {Alert, Keyboard} from 'react-native';
import type {LoginData} from '#/data/types/account';
import {useIsMounted} from '#/hooks/useIsMounted';
import {ApolloManager} from '#/managers/ApolloManager';
import {emailLoginData} from '#/managers/ApolloManager/operations/account';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {PermissionService} from '#/service/PermissionService';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {emptyForm, type Form} from './formRules';

/** An alert, and the fields that its button empties. */
export type Refusal = {title: string; message: string; empties: Partial<Form>; isUnreported?: true};

type Purpose = {
  isRegister: boolean;
  entryPoint: string;
  /** The alert for the server's error code; undefined for a code that is ignored. */
  refusalOf(code: number): Refusal | undefined;
  /** Called when the user is already logged in to the account. */
  onSuccess(login: LoginData): void;
};

async function askServer({email, password}: Form, isRegister: boolean) {
  if (isRegister) await PermissionService.getInstance().ensureGuest();
  return ApolloManager.getInstance().loginEmail(email, password, isRegister);
}

/** State of the e-mail and password fields, and the request that sends them. */
export function useEmailForm({isRegister, entryPoint, refusalOf, onSuccess}: Purpose) {
  const [values, change] = useState(emptyForm);
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();

  const report = (failure?: string) =>
    AnalyticsModule[isRegister ? 'registerUser' : 'loginUser'](entryPoint, '', '', values.email, !failure, failure);
  const alert = ({title, message, empties}: Refusal) =>
    Alert.alert(title, message, [
      {text: Strings.ok, onPress: () => change(form => ({...form, ...empties, canSend: false}))},
    ]);

  async function send() {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    AnalyticsModule.clickEvent({
      eventName: isRegister ? 'Register_Click' : 'Login_Click',
      eventDetail: values.email,
      extraDetail: {entry_point: entryPoint},
    });
    Keyboard.dismiss();
    change(form => ({...form, canSend: false}));
    setBusy(true);
    const {data, error} = await askServer(values, isRegister);
    setBusy(false);

    const login = data?.loginEmail?.user?.user_code ? data.loginEmail : undefined;
    const refusal = error?.code ? refusalOf(Number(error.code)) : undefined;
    if (login) report();
    else if (!refusal?.isUnreported) report(refusal?.message ?? 'other');
    // After the back key another screen is in front, and `onSuccess` would close that one.
    if (isMounted.current) {
      if (login) onSuccess(emailLoginData(login));
      else if (refusal) alert(refusal);
      else toast(Strings.toast_network_error);
    }
    // Replaces the greeting for a login, which some screens show.
    if (login && isRegister) toast(Strings.toast_register_success);
  }

  return {values, change, isRegister, isBusy, send: () => void send()};
}
export type EmailForm = ReturnType<typeof useEmailForm>;
