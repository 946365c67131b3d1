import {useRef, useState} from 'react';
import {latinDigits} from '#/common/rules/contact';
import {useIsMounted} from '#/hooks/useIsMounted';
import {useSecondsLeft} from '#/hooks/useSecondsLeft';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {useWhileLoading} from './useWhileLoading';

type Contact = {phone?: string; email?: string};
/** The server's error code after too many wrong tries: the login code is no longer valid. */
export const CODE_ENDED = '1301';
/** The server's error code for a wrong login code. */
export const WRONG_CODE = '1207';

const addressOf = ({phone, email}: Contact) => phone || email;

/**
 * A login by code: sends the code to a phone number or e-mail address, and holds what the parent types. `wait`: seconds
 * until a new code can be requested.
 */
export function useLoginCode(contact: Contact, wait = 60) {
  const [code, changeCode] = useState('');
  const setCode = (text: string) => changeCode(latinDigits(text));
  const [secondsLeft, setSecondsLeft] = useSecondsLeft();
  const {loading, whileLoading} = useWhileLoading();
  const latest = useSyncedRef(addressOf(contact));
  const isMounted = useIsMounted();
  /** The code of a login without an answer: the server may have used it. */
  const lostCode = useRef('');

  /** Resolves to whether the code was sent, or to undefined if the page has closed or the contact has changed. */
  async function send() {
    const reply = await logFailure('Sending the code', () => FunService.getInstance().sendCode(contact));
    if (!isMounted.current || latest.current !== addressOf(contact)) return undefined;
    const isSent = String(reply?.data).toLowerCase() === 'ok';
    setSecondsLeft(isSent ? wait : 0);
    return isSent;
  }

  /** After a failed login. `reported`: the contact for analytics; `text`: for the parent. */
  function fail(method: string, reported: Contact, reason: string, text: string) {
    Log.w('用户登录失败', reason);
    AnalyticsModule.registerUser('', method, reported.phone, reported.email, false, reason);
    if (!isMounted.current) return;
    const isUsed = reason === WRONG_CODE && code === lostCode.current;
    if (!Number(reason)) lostCode.current = code;
    setCode('');
    if (reason === CODE_ENDED || isUsed) setSecondsLeft(0);
    toast(isUsed ? Strings.login_error_code_used : text);
  }

  const waiting = {secondsLeft, stopWaiting: () => setSecondsLeft(0)};
  return {code, setCode, ...waiting, loading, whileLoading, send, fail, isMounted};
}
