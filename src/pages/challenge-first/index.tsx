import React from 'react';
import {useRoute} from '@react-navigation/native';
import {isPlainObject} from 'es-toolkit';
import {PageRoot} from '#/pages/PageRoot';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';

/** Returns the route's challenge id, which links pass as text, or 0 without one. */
export function useChallengeId() {
  const {params} = useRoute();
  return (isPlainObject(params) && Number(params.challengeId)) || 0;
}

/** A tournament: the one that the route names, or the first of the list. */
export function ChallengeFirst({isTab = false}: {isTab?: boolean}) {
  const challengeId = useChallengeId();
  return (
    <PageRoot
      titleBar={null}
      portraitView={<Portrait key={challengeId} challengeId={challengeId} isTab={isTab} />}
      landscapeView={<Landscape key={challengeId} challengeId={challengeId} />}
    />
  );
}

export const ChallengeFirstTab = () => <ChallengeFirst isTab />;
