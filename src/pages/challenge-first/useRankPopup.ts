import {useRef, useState} from 'react';
import {withLikeToggled} from '#/component/ChallengeViews/likes';
import type {RankEntry} from '#/data/types/challenges';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {noRank} from './state';

/** The popup of one entry of the board, with its like button. `onLiked` hears of each like that the server has taken. */
export function useRankPopup(challengeId: number, onLiked: (userCode: string) => void) {
  const [rankInfo, setRankInfo] = useState(noRank);
  const [visible, setVisible] = useState(false);
  const [praiseDisabled, setPraiseDisabled] = useState(false);
  const isSending = useRef(false);
  const openings = useRef(0);

  function release() {
    isSending.current = false;
    setPraiseDisabled(false);
  }
  function open(entry: RankEntry) {
    AnalyticsModule.clickEvent({eventName: 'Check_User_Rank_Info', eventDetail: String(entry.rank)});
    setRankInfo(entry);
    setVisible(true);
  }
  function closePop() {
    openings.current++;
    setVisible(false);
    release();
  }
  /** After a failure the button stays disabled until the popup closes. */
  async function toggleRankLike(userCode: string) {
    if (isSending.current) return;
    isSending.current = true;
    setPraiseDisabled(true);
    const opening = openings.current;
    const reply = await logFailure('A like', () => FunService.getInstance().toggleRankLike(challengeId, userCode));
    if (reply?.data !== 'ok') return;
    setRankInfo(shown => (shown.user_code === userCode ? withLikeToggled(shown) : shown));
    if (opening === openings.current) release();
    onLiked(userCode);
  }
  return {open, popup: {visible, rankInfo, praiseDisabled, closePop, toggleRankLike}};
}
