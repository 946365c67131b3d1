import React from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {colors} from '#/common/theme';
import type {RouteParams} from '#/data/routes';
import {useSectionInfo} from '#/managers/KnowledgeManager';
import {PageRoot} from '#/pages/PageRoot';
import {SectionPage} from './SectionPage';

/** The skills of a practice section. */
export function PracticeCategoryPage() {
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'PracticeCategory'>>();
  const section = useSectionInfo(params?.nodeId ?? params?.categoryInfo?.node_id ?? 0);
  if (section) {
    const {isFromRecommendSection} = params ?? {};
    return <SectionPage key={section.node_id} {...{section, isFromRecommendSection}} />;
  }
  return (
    <PageRoot style={{backgroundColor: colors.paper}}>
      <ListEmptyComponent />
    </PageRoot>
  );
}
