import {useCallback, useRef, useState} from 'react';
import type {RankEntry} from '#/data/types/challenges';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {noRank} from '#/managers/ChallengeManager/records';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {logFailure} from '#/utils/logFailure';
import {withLikeToggled} from './likes';

interface Options {
  /** Adds or removes a like. The request has succeeded if `data` is "ok". */
  sendLike: (userCode: string) => Promise<{data?: unknown} | undefined>;
  /** Called after a successful request, so that the page can update its own lists. */
  toggleRankLike: (userCode: string) => void;
}

/** The popup for the entries of a board: functions that open it, and the state for `RankInfoPop`. */
export function useRankInfo(options: Options) {
  const latest = useSyncedRef(options);
  const [rankInfo, setRankInfo] = useState(noRank);
  const [visible, setVisible] = useState(false);
  const [praiseDisabled, setPraiseDisabled] = useState(false);
  /** A ref, because the second press of a double tap can come before the next render. */
  const isSending = useRef(false);
  const opened = useRef(rankInfo.user_code);

  const enable = useCallback(() => {
    isSending.current = false;
    setPraiseDisabled(false);
  }, []);
  const open = useCallback((entry: RankEntry, eventDetail: string) => {
    AnalyticsModule.clickEvent({eventName: 'Check_User_Rank_Info', eventDetail});
    opened.current = entry.user_code;
    setRankInfo(entry);
    setVisible(true);
  }, []);

  const toggleRankLike = useCallback(
    async (userCode: string) => {
      if (isSending.current) return;
      isSending.current = true;
      setPraiseDisabled(true);
      // Read before the request, because the page can switch to another tournament before the reply.
      const {sendLike, toggleRankLike: tellPage} = latest.current;
      const reply = await logFailure('A like', () => sendLike(userCode));
      // The button stays disabled: closing the popup enables it again.
      if (reply?.data !== 'ok') return;
      if (userCode === opened.current) {
        setRankInfo(withLikeToggled);
        enable();
      }
      tellPage(userCode);
    },
    [enable, latest],
  );

  return {
    /** For a row of the list, with its place. */
    openEntry: useCallback((entry: RankEntry) => open(entry, String(entry.rank)), [open]),
    /** For the kid's own row. */
    openOwn: useCallback(
      (userRank: RankEntry) => open({...userRank, user_code: StoreManager.getInstance().getUserCode() ?? ''}, '0'),
      [open],
    ),
    /** Props of `RankInfoPop`; `rankInfo` keeps the last entry after closing. */
    popup: {
      visible,
      rankInfo,
      praiseDisabled,
      toggleRankLike,
      closePop: useCallback(() => {
        setVisible(false);
        enable();
      }, [enable]),
    },
  };
}
