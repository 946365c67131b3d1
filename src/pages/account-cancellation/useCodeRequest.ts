import {useRef} from 'react';
import {useSecondsLeft} from '#/hooks/useSecondsLeft';
import {CODE_WAIT, sendLoginCode} from '#/pages/login/sendLoginCode';

/** Sends the code to the account's phone. After a success it can be requested again a minute later. */
export function useCodeRequest(phone?: string | null) {
  const [left, setLeft] = useSecondsLeft();
  const isAsking = useRef(false);

  async function request() {
    if (!phone || left > 0 || isAsking.current) return;
    isAsking.current = true;
    const isSent = await sendLoginCode({phone});
    isAsking.current = false;
    if (isSent) setLeft(CODE_WAIT);
  }
  return {label: left > 0 ? `${left}s后重发` : '获取验证码', isResting: left > 0, request};
}
