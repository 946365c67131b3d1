/*
 * Shows the manual login, the loading view of a sync and the questions for beginners. The first
 * and last of these are routes, while the loading view is returned as an element. For questions
 * with several answers, the request is blocked and a prepared set is put into the storage before
 * the page opens.
 */
import React from 'react';
import {GLOBAL} from '#/common/Global';
import {STORE_NOVICE_QUESTIONS} from '#/common/StorageKeys';
import {LoginType} from '#/data/DataType';
import {SyncLoading} from '#/pages/login/views/SyncLoading';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const openLogin = (loginType: LoginType) => GLOBAL.navigator.navigate('ManualLogin', {loginType});
const openQuestions = () => GLOBAL.navigator.navigate('Novice');

/** Questions in a form that the server may use again: several answers, and a second heading. */
function severalAnswers() {
  // These options are keys and not labels, unlike those of the second question.
  const grade = {
    id: 1,
    topic: byLang('孩子在读几年级？', 'Your child’s grade?'),
    question_type: 0,
    options: ['1', '2'],
  };
  const options = byLang(
    ['数数', '比大小', '认识图形', '10以内加法', '10以内减法', '凑十法', '认识钟表', '人民币', '找规律'],
    ['Counting', 'Comparing', 'Shapes', 'Adding up to 10', 'Taking away', 'Make ten', 'Clocks', 'Money', 'Patterns'],
  );
  const topic = byLang('孩子想学什么？', 'What would your child like?');
  return [grade, {id: 2, topic, title: byLang('可以选几个', 'Choose any'), question_type: 1, options}];
}

export const olderLogin: Cases = {
  'Manual login, phone': () => openLogin(LoginType.PHONE),
  'Manual login, e-mail': () => openLogin(LoginType.EMAIL),
  // The view closes through the function that the case receives.
  SyncLoading: close => <SyncLoading visible onClose={close} />,
  'Novice, grade': openQuestions,
  'Novice, last page': () =>
    void (async () => {
      openQuestions();
      // Answering the grade leads on to the last page.
      await press(/^(一年级|Grade 1)$/);
    })(),
  'Novice, several answers': () =>
    void (async () => {
      // This promise never settles, so no answer of the server can take the place of the stored
      // questions.
      FunService.getInstance().getBeginnerQuestions = () => new Promise(() => {});
      DataDB.setUserItemObj(STORE_NOVICE_QUESTIONS, severalAnswers());
      openQuestions();
      // Picks the grade by its bare key. The second question must be on screen before the next
      // press can find its option.
      await press('1');
      await press(/^(比大小|Comparing)$/);
    })(),
};
