import {useEffect, useRef, useState} from 'react';
import {sendLoginCode} from '#/pages/login/sendLoginCode';

/** In seconds. */
const WAIT = 60;

/** Sends the code to the account's phone, and rests for a minute once it is on its way. */
export function useCodeRequest(phone?: string | null) {
  const [end, setEnd] = useState(0);
  const [left, setLeft] = useState(0);
  const isAsking = useRef(false);
  useEffect(() => {
    if (!end) return undefined;
    const timer = setInterval(() => {
      const seconds = Math.ceil((end - Date.now()) / 1000);
      setLeft(Math.max(seconds, 0));
      if (seconds <= 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);

  async function request() {
    if (!phone || left > 0 || isAsking.current) return;
    isAsking.current = true;
    const isSent = await sendLoginCode({phone});
    isAsking.current = false;
    if (!isSent) return;
    setLeft(WAIT);
    setEnd(Date.now() + WAIT * 1000);
  }
  return {label: left > 0 ? `${left}s后重发` : '获取验证码', isResting: left > 0, request};
}
