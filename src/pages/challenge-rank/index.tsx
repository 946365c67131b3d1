import React from 'react';
import {NetworkStatus} from '@apollo/client';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait as scale} from '#/common/ScreenUtils';
import {ChallengeBoard} from '#/component/ChallengeRank/ChallengeBoard';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import type {RouteParams} from '#/data/routes';
import {useRequest} from '#/hooks/useRequest';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {Strings} from '#/resource/Strings';
import {PageRoot} from '../PageRoot';

/** The leaderboard of one tournament. Links pass the id as text. */
export function ChallengeRankList() {
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'challenge-rank'>>();
  const id = Number(params?.challengeId);
  const {data: challenge, networkStatus} = useRequest(async () => {
    if (!id) return undefined;
    const challenges = ChallengeManager.getInstance();
    return challenges.find(id) ?? (await challenges.getChallengeItem(id)).data;
  }, [id]);
  return (
    <PageRoot
      style={{backgroundColor: BOARD_BLUE}}
      titleBar={
        <NavHeader docFlow tintColor="black" bgColor="white" height={scale(50)} title={Strings.challenge_leaderboard} />
      }
    >
      {networkStatus === NetworkStatus.loading && <Loading pointerEvents="none" />}
      {challenge && <ChallengeBoard key={challenge.id} challenge={challenge} />}
    </PageRoot>
  );
}
