import {useCallback, useEffect, useMemo, useReducer, useRef, useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import type {RankListProps} from '#/component/ChallengeViews/types';
import {useTournamentClock} from '#/component/ChallengeViews/useTournamentClock';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {lastRanked} from '#/managers/ChallengeManager/scores';
import {getRewardList} from '#/managers/ChallengeManager/tiers';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {pageRequests} from './requests';
import {isWorthKeeping, openingChallenge} from './rules';
import {openingState, reduce} from './state';
import {useButtons} from './useButtons';

interface Options {
  /** The route's id; 0 means the first of the list. */
  challengeId: number;
  /** The page never switches to another challenge. */
  isFixed?: boolean;
  /** Without an id, each return to the page loads the list and shows its first challenge. */
  isRenewed?: boolean;
}

/** The page of one tournament: keeps its record, countdown and board up to date. */
export function useChallenge({challengeId, isFixed = false, isRenewed = false}: Options) {
  const [state, dispatch] = useReducer(reduce, undefined, () =>
    openingState(openingChallenge(ChallengeManager.getInstance().getList(), challengeId, isFixed)),
  );
  const {challenge, board, countDownStr, isFailed} = state;
  const {id, current_time, end_time, rewards} = challenge;
  const latestId = useSyncedRef(id);
  const [{loadRecord, loadBoard, showFirst}] = useState(() => pageRequests(dispatch));

  const isKnown = current_time > 0;
  useEffect(() => {
    if (id && !isKnown) void loadRecord(id);
  }, [id, isKnown, loadRecord]);
  useWhileFocused(() => {
    if (isFixed || challengeId) return;
    if (isRenewed || !latestId.current) void showFirst();
  }, [isFixed, challengeId, isRenewed, latestId, showFirst]);

  const isGuest = useAppSelector(({user}) => !user.is_registered_user);
  const navigation = useNavigation();
  const hasPlayed = useRef(false);
  const updateBoard = useCallback(
    async (shown: number) => {
      const userRank = await loadBoard(shown);
      const isOffered = isGuest && hasPlayed.current && StoreManager.getInstance().isChinese();
      const popUps = RootPopUpManager.getInstance();
      const isOpen = popUps.showingType === 'ChallengeRegister';
      if (isOffered && isWorthKeeping(userRank) && navigation.isFocused() && !isOpen) popUps.showChallengeRegister();
    },
    [loadBoard, isGuest, navigation],
  );
  // Also when a guest registers here, or a score arrives that was waiting for a network.
  useWhileFocused(() => {
    if (!id) return undefined;
    void updateBoard(id);
    return lastRanked.subscribe(() => void updateBoard(id));
  }, [id, updateBoard]);
  useTournamentClock(challenge, now => {
    dispatch({type: 'tick', id, now});
    // Loads the final leaderboard together with the record, whose time changes the button. Repeated until it succeeds,
    // because a phone that has just woken up may be offline.
    if (now > end_time) void updateBoard(id);
  });

  async function retry() {
    dispatch({type: 'retry'});
    if (isFixed && !isKnown) void loadRecord(id);
    const shown = isFixed ? id : await showFirst();
    if (shown) await updateBoard(shown);
  }

  const [isIntroduced, setIntroduced] = useState(false);
  const listProps = {
    scoreList: board.leaderboard,
    rewardList: useMemo(() => getRewardList([...rewards]), [rewards]),
    userRank: board.user_rank,
    challengeInfo: challenge,
    countDownStr,
    showIntroduction() {
      AnalyticsModule.clickEvent({eventName: 'Challenge_Detail_Introduction', eventDetail: `Challenge_id_${id}`});
      setIntroduced(true);
    },
    toggleRankLike(userCode: string) {
      dispatch({type: 'like', id, userCode, isOwn: userCode === StoreManager.getInstance().getUserCode()});
    },
  } satisfies Partial<RankListProps>;
  return {
    listProps,
    buttons: useButtons(state, dispatch, () => (hasPlayed.current = true)),
    introduction: isIntroduced ? challenge.content[GLOBAL.lang] : undefined,
    hideIntroduction: () => setIntroduced(false),
    isFailed,
    retry,
  };
}
export type ChallengePage = ReturnType<typeof useChallenge>;
