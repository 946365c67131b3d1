/*
 * Opens the chapter catalogue at different chapters, grades and onboarding states, and the dialog
 * for choosing a chapter. Chapters come from the app's own knowledge data, while progress, grade
 * and the onboarding flag are set by the cases. `open` writes the flag and the grade before it
 * navigates, so a case has to make its other changes, such as a passed test, before calling it.
 */
import {GLOBAL} from '#/common/Global';
import {STORE_FINISH_SHOW_CHOOSE_CHAPTER} from '#/common/StorageKeys';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import type {Cases} from '../overlays/Case';

const GRADE = '21_0';
/**
 * An unknown grade gives an empty list rather than an error.
 */
const chapters = (gradeSemId = GRADE) => KnowledgeManager.getInstance().getGradeInfo(gradeSemId)?.children ?? [];

function open(chapterIndex?: number, {gradeSemId = GRADE, isNew = false} = {}) {
  // An empty string marks the choice of chapter as not yet finished, which the tip and first-time
  // cases need; the others store 'true'.
  DataDB.setItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER, isNew ? '' : 'true');
  store.dispatch(updateUser({grade_sem_id: gradeSemId}));
  GLOBAL.navigator.navigate('Catalog', {chapterIndex});
}

function passTest(node_id: number) {
  // The figures agree with one another: 8 right out of 10 problems is a score of 80.
  const result = {stars: 2, score: 80, right: 8, problem_count: 10};
  const log = {node_id, ps_id: node_id, type: ProblemSetLogType.FINISH, updateTime: Date.now(), ...result};
  KnowledgeManager.getInstance().addProblemSetLog([{...log, learning_type: LearningType.ChapterTestNew}]);
}

const choose = (count: number, activeIdx: number) => () =>
  RootPopUpManager.getInstance().showChooseChapter({
    chapters: Array.from({length: count}, (_, index) => {
      // Chapters repeat when more are asked for than the grade has: with 10 chapters, index 12
      // shows chapter 2 again. The grade must have at least one, since the destructuring fails on
      // undefined.
      const {label, node_id} = chapters()[index % chapters().length]!;
      return {title: label, node_id};
    }),
    activeIdx,
    callback: () => {},
  });

export const chapterPages: Cases = {
  Chapters() {
    // Falls back to zeros when the grade has no chapters, so the lines below still get numbers.
    const [{node_id, chapter_test_id} = {node_id: 0, chapter_test_id: 0}] = chapters();
    passTest(chapter_test_id);
    KnowledgeManager.getInstance().updateChapterReviewTimesInfo(String(node_id));
    open(0);
  },
  'Chapters, last': () => open(chapters().length - 1),
  'Chapters, tip'() {
    // Together with `isNew`, this answer separates the tip from the first-time view, so both cases
    // set it explicitly and neither depends on which ran before.
    UserExpGroupManager.getInstance().checkIsNewAppStruct = () => true;
    open(2, {isNew: true});
  },
  'Chapters, first time'() {
    UserExpGroupManager.getInstance().checkIsNewAppStruct = () => false;
    open(2, {isNew: true});
  },
  'Chapters, tab'() {
    // Sets up the store and opens the page at chapter 1 first; the second navigation then moves to
    // the tab.
    open(1);
    GLOBAL.navigator.navigate('Main', {screen: 'Catalog'});
  },
  'Chapters, none': () => open(0, {gradeSemId: '71_0'}),
  'ChooseChapter, many': choose(14, 9),
  'ChooseChapter, few': choose(3, 0),
};
