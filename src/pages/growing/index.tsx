import React from 'react';
import {useIsTab} from '#/hooks/useIsTab';
import {useUserKey} from '#/hooks/useUserKey';
import {PageRoot} from '#/pages/PageRoot';
import {PortraitReport} from '#/pages/report/PortraitReport';
import {LandscapeGrowing} from './LandscapeGrowing';

/** How the kid gets on. The portrait layout shows the reports alone. */
export function Growing() {
  const userKey = useUserKey();
  const isTab = useIsTab();
  return (
    <PageRoot
      titleBar={null}
      landscapeView={<LandscapeGrowing />}
      // A tab stays mounted when another kid comes, and the list keeps its last answer.
      portraitView={<PortraitReport key={userKey} isTab={isTab} />}
    />
  );
}
