import {useCallback, useRef, useState} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import {useIsMounted} from '#/hooks/useIsMounted';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {hasPrizeToClaim} from './rules';

/** Whether a prize waits among the kid's records. Asked on opening, and when `isRenewed` at each return to the page. */
export function useRecordsDot(isRenewed = false) {
  const [isShown, setShown] = useState(false);
  const hasAsked = useRef(false);
  const isMounted = useIsMounted();
  const ask = useCallback(async () => {
    const reply = await logFailure('Loading the records', () => FunService.getInstance().getUserChallengeList());
    if (reply?.data && isMounted.current) setShown(hasPrizeToClaim(reply.data, Date.now() / 1000));
  }, [isMounted]);
  useFocusEffect(
    useCallback(() => {
      if (hasAsked.current && !isRenewed) return;
      hasAsked.current = true;
      void ask();
    }, [ask, isRenewed]),
  );
  return isShown;
}
