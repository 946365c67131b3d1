/*
 * Shows the specialised practice page, the book of mistakes and the loading views, with answers
 * made up in place of the server's. `answer` intercepts a single query of the Apollo client, and
 * `countMistakes` replaces the counter; `recommend` and `openBook` set up both before they
 * navigate, since the pages ask on opening. The loading views need no data and are rendered
 * directly.
 */
import React from 'react';
import type {ApolloClient} from '@apollo/client';
import {GLOBAL} from '#/common/Global';
import {GameLoadView} from '#/component/GameLoadView';
import {PracticeLoadingView} from '#/component/pop_up_views/views/PracticeLoadingView';
import {CocosLoadingStyle} from '#/data/DataType';
import type {WrongProblem} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/** Answers one query of the plain client in the server's place; undefined is a failure. */
function answer(field: string, value: (variables: Record<string, number>) => unknown) {
  const client = ApolloManager.getInstance().getClient();
  // Keeps the current `query`, bound to its client, before it is replaced; otherwise the fallback
  // below would call itself. Repeated calls wrap one another, so the latest answer for a field is
  // asked first and other fields fall through to earlier ones.
  const ask = client.query.bind(client);
  const query = (options: ApolloClient.QueryOptions<object, Record<string, number>>) => {
    // Looks for the field name in quotes within the serialised query, so a longer name that merely
    // contains it does not match.
    if (!JSON.stringify(options.query).includes(`"${field}"`)) return ask(options);
    const given = value(options.variables ?? {});
    return given === undefined ? Promise.reject(new Error('offline')) : Promise.resolve({data: {[field]: given}});
  };
  Object.assign(client, {query});
}

/**
 * Levels whose id divides by 3 have no mistakes, so the page has both kinds: 7001 gets `count`,
 * 7002 gets 0.
 */
const countMistakes = (count: number) => {
  ApolloManager.getInstance().getWrongProblemsCounter = async levelIds => ({
    data: {
      wrongProblemsCounter: levelIds.map(level_id => ({level_id, unsolved_problem_count: level_id % 3 ? count : 0})),
    },
  });
};

const recommend = (module: object | undefined) => () => {
  const closed_reason = byLang('完成第一节课，就能开始复习啦', 'Finish your first lesson to open this');
  // An undefined `module` passes through as undefined, which `answer` turns into a failed request.
  // Otherwise the defaults are an open, unfinished module, and the fields of the case win.
  answer('recommendModule', () => module && {is_finished: false, is_closed: false, closed_reason, ...module});
  countMistakes(12);
  GLOBAL.navigator.navigate('SpecializedPractice');
};

const DAY = 86_400;
/**
 * Place 3 has a thumbnail that does not exist, which brings the backup picture into play. Four
 * mistakes share a day: places 0 to 3 have the newest date, 4 to 7 one day earlier.
 */
const mistake = (place: number): WrongProblem => ({
  ps_id: 1,
  problem_id: place,
  level_id: 7001,
  img_url: '',
  thumb_img_url: place === 3 ? 'missing' : `zubrix/images/section_${[1, 2, 3, 5, 6][place % 5]}`,
  backup_img_url: `zubrix/images/section_${[1, 2, 3, 5, 6][place % 5]}`,
  create_time: 1_772_000_000 - Math.floor(place / 4) * DAY,
});

/** `pages`: how many the server has, or none for a failure. */
async function openBook(pages: number | undefined, name?: RegExp) {
  // Pages through 20 mistakes at a time by cursor. With one page, cursor 0 gives places 0 to 19
  // and the next cursor 20; asking again with 20 gives an empty list, which ends the book.
  answer('wrongProblemsSequential', ({cursor = 0}) => {
    if (pages === undefined) return undefined;
    const isThere = cursor < pages * 20;
    return {
      cursor: cursor + 20,
      wrong_problems: isThere ? Array.from({length: 20}, (_, i) => mistake(cursor + i)) : [],
    };
  });
  // Keeps the total in step with the pages: 40 for two pages, and 0 both for an empty book and for
  // a failure.
  countMistakes(pages ? pages * 20 : 0);
  GLOBAL.navigator.navigate('error-tracker');
  if (name) await press(name);
}

const loading = (loadingType: CocosLoadingStyle) => () => (
  <GameLoadView visible type={0} loadingType={loadingType} isLandscape={false} />
);

export const drills: Cases = {
  'Drills, searching': recommend({module_name: 'later'}),
  'Drills, strengthen': recommend({module_name: CocosLoadingStyle.AIStrengthen}),
  'Drills, oral, finished': recommend({module_name: CocosLoadingStyle.AIOral, is_finished: true}),
  'Drills, review, closed': recommend({module_name: CocosLoadingStyle.AIReview, is_closed: true}),
  'Drills, offline': recommend(undefined),
  'Mistakes, two pages': () => void openBook(2),
  'Mistakes, none': () => void openBook(0),
  'Mistakes, offline': () => void openBook(undefined),
  'Mistakes, levels': () => void openBook(1, /^(错题库|My mistakes) /),
  'Mistakes, rule': () => void openBook(1, /^(错题库说明|About this page)$/),
  'Mistakes, one': () => void openBook(1, /^(查看错题|See the question)$/),
  'Load oral': loading(CocosLoadingStyle.AIOral),
  'Load strengthen': loading(CocosLoadingStyle.AIStrengthen),
  'Load review': loading(CocosLoadingStyle.AIReview),
  'Load mistakes': loading(CocosLoadingStyle.WrongProblems),
  'Load practice': close => <PracticeLoadingView hide={close} />,
};
