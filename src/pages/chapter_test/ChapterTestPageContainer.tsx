import React from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import type {RouteParams} from '#/data/routes';
import {useChapterTestInfo} from '#/managers/KnowledgeManager/hooks';
import {PageRoot} from '#/pages/PageRoot';
import {ChapterTestPage} from './ChapterTestPage';

/** Links can name a test that the practice content no longer has. */
export function ChapterTestPageContainer() {
  const {params} = useRoute<RouteProp<RouteParams, 'ChapterTest'>>();
  const test = useChapterTestInfo(params?.chapterTestId ?? 0);
  if (test) return <ChapterTestPage test={test} isFinishTest={Boolean(params?.isFinishTest)} />;
  return (
    <PageRoot style={{backgroundColor: 'white'}}>
      <ListEmptyComponent />
    </PageRoot>
  );
}
