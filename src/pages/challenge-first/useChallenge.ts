import {useCallback, useEffect, useMemo, useReducer, useRef, useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import type {RankListProps} from '#/component/ChallengeViews/types';
import {useTournamentClock} from '#/component/ChallengeViews/useTournamentClock';
import {useLeave} from '#/hooks/useLeave';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ChallengeManager, readRankList} from '#/managers/ChallengeManager';
import {claimPrize} from '#/managers/ChallengeManager/prize';
import {noRank} from '#/managers/ChallengeManager/records';
import {getRewardCoins, getRewardList} from '#/managers/ChallengeManager/tiers';
import {convertGameId} from '#/managers/runningGame/startParams';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ShareConfigKey, ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {useAppSelector} from '#/state/AppStore';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {playChallenge} from './play';
import {isWorthKeeping, mainButton, openingChallenge} from './rules';
import {shareChallenge} from './share';
import {openingState, reduce} from './state';

export interface ChallengeOptions {
  /** The route's id; 0 means the first of the list. */
  challengeId: number;
  /** The page never switches to another challenge. */
  isFixed?: boolean;
  /** Without an id, each return to the page loads the list and shows its first challenge. */
  isRenewed?: boolean;
}

const manager = () => ChallengeManager.getInstance();
const cached = (id: number) => manager().find(id);

/** The page of one tournament: its record, countdown and board, and what the buttons do. */
export function useChallenge({challengeId, isFixed = false, isRenewed = false}: ChallengeOptions) {
  const [state, dispatch] = useReducer(reduce, undefined, () =>
    openingState(openingChallenge(manager().getList(), challengeId, isFixed)),
  );
  const {challenge, board, countDownStr} = state;
  const {id, current_time, game_id, rewards} = challenge;
  const latest = useSyncedRef(state);
  const isGuest = useAppSelector(({user}) => !user.is_registered_user);
  const navigation = useNavigation();
  const leave = useLeave();
  const boardRequests = useRef(0);
  const hasPlayed = useRef(false);
  const isSharing = useRef(false);
  const [isIntroduced, setIntroduced] = useState(false);

  // ───── Loading ─────

  /** Also refreshes the list, because posters and game results need the challenge in it. */
  const loadRecord = useCallback(
    async (wanted: number) => {
      const [item] = await Promise.all([
        logFailure('Loading a tournament', () => manager().getChallengeItem(wanted)),
        manager().freshList(),
      ]);
      const record = cached(wanted) ?? item?.data;
      if (record) dispatch({type: 'record', id: wanted, challenge: record});
      else if (latest.current.challenge.id === wanted) dispatch({type: 'failed'});
    },
    [latest],
  );

  /** Passes on the cached record too, because games and claims update it. */
  const loadBoard = useCallback(
    async (wanted: number) => {
      const isLatest = newest(boardRequests);
      try {
        const [reply] = await Promise.all([FunService.getInstance().getRankList(wanted), manager().freshList()]);
        if (!reply?.data || !isLatest()) return;
        const {user_rank, ...rest} = readRankList(reply.data);
        if (!user_rank) throw new Error('The board has no row of the kid');
        dispatch({type: 'board', id: wanted, board: {user_count: 0, ...rest, user_rank}, challenge: cached(wanted)});
        const isOffered = isGuest && hasPlayed.current && StoreManager.getInstance().isChinese();
        if (isOffered && isWorthKeeping(user_rank) && navigation.isFocused()) {
          RootPopUpManager.getInstance().showChallengeRegister();
        }
      } catch (error) {
        Log.w('The board of a tournament cannot be loaded : ', error);
        if (isLatest()) dispatch({type: 'failed'});
      }
    },
    [isGuest, navigation],
  );

  const showFirst = useCallback(async () => {
    await logFailure('Loading the tournaments', () => manager().updateChallengeList());
    const first = manager().getList()?.[0];
    dispatch(first ? {type: 'show', challenge: first} : {type: 'failed'});
    return first?.id;
  }, []);

  async function retry() {
    dispatch({type: 'retry'});
    if (isFixed && !current_time) void loadRecord(id);
    const shown = isFixed ? id : await showFirst();
    if (shown) await loadBoard(shown);
  }

  const isKnown = current_time > 0;
  useEffect(() => {
    if (id && !isKnown) void loadRecord(id);
  }, [id, isKnown, loadRecord]);

  useWhileFocused(() => {
    if (isFixed || challengeId) return;
    if (isRenewed || !latest.current.challenge.id) void showFirst();
  }, [isFixed, challengeId, isRenewed, latest, showFirst]);
  // Also when a guest registers here.
  useWhileFocused(() => {
    if (id) void loadBoard(id);
  }, [id, loadBoard]);

  useTournamentClock(challenge, now => {
    dispatch({type: 'tick', id, now});
    // Loads the final leaderboard together with the record, whose time changes the button.
    if (now > challenge.end_time) void loadBoard(id);
  });

  // ───── Buttons ─────

  function play() {
    // On the second press of a double tap, the login or the game is already in front.
    if (!navigation.isFocused()) return;
    playChallenge(cached(id) ?? challenge, {
      getBoard: () => latest.current.board,
      onStart: () => (hasPlayed.current = true),
    });
  }
  async function claim() {
    const isClaimed = await logFailure('Claiming a prize', () => claimPrize(challenge, board.user_rank.rank));
    if (isClaimed) dispatch({type: 'claimed', id});
  }
  async function invite() {
    if (!current_time || isSharing.current) return;
    isSharing.current = true;
    await logFailure('Sharing a tournament', () => shareChallenge(challenge, board.user_rank));
    isSharing.current = false;
  }
  const {action, ...look} = mainButton(challenge);

  const tiers = useMemo(() => getRewardList([...rewards]), [rewards]);
  function prizeTip() {
    if (challenge.reward_text) return Strings.challenge_reward_combine;
    // The prize depends on the rank, which is unknown until the leaderboard has loaded.
    if (board.user_rank === noRank) return undefined;
    return Strings.formatString(Strings.challenge_reward_coins, getRewardCoins(tiers, board.user_rank.rank));
  }
  const isInviting = useMemo(() => {
    const {gameKey} = convertGameId(game_id);
    const scene = ShareConfigKey.CHALLENGE_FRIEND;
    return Boolean(gameKey && ShareManager.getInstance().findConfigList(scene, gameKey, game_id)?.is_all_link);
  }, [game_id]);

  function toggleRankLike(userCode: string) {
    dispatch({type: 'like', id, userCode, isOwn: userCode === StoreManager.getInstance().getUserCode()});
  }
  function showIntroduction() {
    AnalyticsModule.clickEvent({eventName: 'Challenge_Detail_Introduction', eventDetail: `Challenge_id_${id}`});
    setIntroduced(true);
  }

  const listProps = {
    scoreList: board.leaderboard,
    rewardList: tiers,
    userRank: board.user_rank,
    challengeInfo: challenge,
    countDownStr,
    showIntroduction,
    toggleRankLike,
  } satisfies Partial<RankListProps>;
  return {
    listProps,
    retry,
    buttons: {
      ...look,
      onPress: action && {play, claim: () => void claim()}[action],
      prizeTip: action === 'claim' ? prizeTip() : undefined,
      isInviting,
      invite: () => void invite(),
    },
    overlays: {
      introduction: isIntroduced ? challenge.content[GLOBAL.lang] : undefined,
      hideIntroduction: () => setIntroduced(false),
      isFailed: state.isFailed,
      goBack: () => leave(),
      retry: () => void retry(),
    },
  };
}
export type ChallengePage = ReturnType<typeof useChallenge>;
