import {useMemo, useRef, type Dispatch} from 'react';
import {useNavigation} from '@react-navigation/native';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {claimPrize} from '#/managers/ChallengeManager/prize';
import {logFailure} from '#/utils/logFailure';
import {playChallenge} from './play';
import {mainButton, prizeTip} from './rules';
import {hasInvitation, shareChallenge} from './share';
import type {ChallengeEvent, ChallengeState} from './state';

/** What the page's buttons show and do. `onStart` is called when the game starts. */
export function useButtons(
  {challenge, board}: ChallengeState,
  dispatch: Dispatch<ChallengeEvent>,
  onStart: () => void,
) {
  const {id, current_time, game_id} = challenge;
  const navigation = useNavigation();
  const latestBoard = useSyncedRef(board);
  const isSharing = useRef(false);

  function play() {
    // On the second press of a double tap, the login or the game is already in front.
    if (!navigation.isFocused()) return;
    playChallenge(ChallengeManager.getInstance().find(id) ?? challenge, {getBoard: () => latestBoard.current, onStart});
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
  return {
    ...look,
    onPress: action && {play, claim: () => void claim()}[action],
    prizeTip: action === 'claim' ? prizeTip(challenge, board.user_rank) : undefined,
    isInviting: useMemo(() => hasInvitation(game_id), [game_id]),
    invite: () => void invite(),
  };
}
