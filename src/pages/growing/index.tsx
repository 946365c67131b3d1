import React from 'react';
import {useIsTab} from '#/hooks/useIsTab';
import {PageRoot} from '#/pages/PageRoot';
import {PortraitReport} from '#/pages/report/PortraitReport';
import {LandscapeGrowing} from './LandscapeGrowing';

/** How the kid gets on. The portrait layout shows the reports alone. */
export function Growing() {
  const isTab = useIsTab();
  return (
    <PageRoot titleBar={null} landscapeView={<LandscapeGrowing />} portraitView={<PortraitReport isTab={isTab} />} />
  );
}
