/*
 * Lists the formulas of one category for the kid's grade and opens the explanation of the one
 * pressed. The request depends on grade and category, and what it returns besides the data drives
 * ListBody. A formula opened here is remembered locally and merged into the list, so its card
 * shows as viewed without loading the list again.
 */
import React, {useState} from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import type {RouteParams} from '#/data/routes';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {Shell, useScroll} from '#/pages/intelligent-explanation/Shell';
import {useExplain} from '#/pages/intelligent-explanation/useExplain';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {CardList} from './CardList';
import {GradeChoose} from './GradeChoose';
import {EmptyList, ListBody} from './ListBody';
import {useGradeId} from './useGradeId';

/** The formulas of one category that suit the kid's grade. */
export function BasicIntelligentExplanation() {
  const {category, title} = useRoute<RouteProp<Partial<RouteParams>, 'basic-intelligent-explanation'>>().params ?? {};
  const gradeId = useGradeId();
  const {data, ...request} = useRequest(
    async () => (await ApolloManager.getInstance().getLectures(String(gradeId), String(category)))?.lecture,
    [gradeId, category],
  );
  const {offset, onScroll} = useScroll();
  const {isBusy, setBusy, explain} = useExplain();
  /** Formulas opened since the list was loaded, which only marks those viewed earlier. */
  const [opened, setOpened] = useState<{list?: typeof data; texts: string[]}>({texts: []});
  // Comparing by identity drops the opened texts once another list arrives; that list brings its
  // own is_view marks.
  const viewed = opened.list === data ? opened.texts : [];

  async function open(text: string) {
    // A falsy result leaves the formula unmarked, both here and on the server.
    if (!(await explain(text))) return;
    setOpened({list: data, texts: [...viewed, text]});
    // Not awaited: the local mark is already set and stays if the request fails.
    void logFailure('Marking a formula as viewed', () => ApolloManager.getInstance().setViewLecture(text));
  }

  const topics = (data ?? []).map(({topic, texts}) => ({
    topic,
    texts: (texts ?? []).map(({text, is_view}) => ({text, isViewed: is_view || viewed.includes(text)})),
  }));
  return (
    <Shell title={`${title ?? ''}`} button={<GradeChoose />} offset={offset} isBusy={isBusy}>
      <ListBody {...request}>
        <CardList
          topics={topics}
          onScroll={onScroll}
          onPress={open}
          setBusy={setBusy}
          empty={<EmptyList text={byLang('这个年级还没有讲解', 'Nothing for this grade yet')} />}
        />
      </ListBody>
    </Shell>
  );
}
