import {useRef, useState} from 'react';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {hasPrizeToClaim} from './rules';

/** Whether the kid's records contain an unclaimed prize. Loaded on opening, with `isRenewed` on every focus. */
export function useRecordsDot(isRenewed = false) {
  const [isShown, setShown] = useState(false);
  const hasAsked = useRef(false);
  useWhileFocused(() => {
    async function ask() {
      const reply = await logFailure('Loading the records', () => FunService.getInstance().getUserChallengeList());
      if (reply?.data) setShown(hasPrizeToClaim(reply.data, Date.now() / 1000));
    }
    if (!hasAsked.current || isRenewed) void ask();
    hasAsked.current = true;
  }, [isRenewed]);
  return isShown;
}
