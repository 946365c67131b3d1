import React from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import type {RouteParams} from '#/data/routes';
import {useSectionInfo} from '#/managers/KnowledgeManager/hooks';
import {EmptyPage} from '#/pages/EmptyPage';
import {SectionPage} from './SectionPage';

/** The skills of a practice section. */
export function PracticeCategoryPage() {
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'PracticeCategory'>>();
  const section = useSectionInfo(params?.nodeId ?? params?.categoryInfo?.node_id ?? 0);
  if (section) {
    const {isFromRecommendSection} = params ?? {};
    return <SectionPage key={section.node_id} {...{section, isFromRecommendSection}} />;
  }
  return <EmptyPage />;
}
