import {sumBy} from 'es-toolkit';
import {recommendedGames} from '../../content/data/recommendedGames';
import {RewardActionType} from '../../src/data/DataType';
import type {ChapterReviewTimesInfo} from '../../src/data/types/practice';
import {Refusal, type Context, type Handler} from '../Context';
import {dayOf} from '../offers';
import {MAX_STARS, practiceTree, recordPractice, resultsOf, semestersOf} from '../practice';
import type {Kid} from '../store';

/** All logs after this number, from all of the kid's devices. */
const logsAfter = ({practice = []}: Kid, number: number) => ({
  current_sync_time: practice.length,
  ps_logs: practice.slice(number),
});
const isNumber = (value: unknown): value is number => Number.isInteger(value) && Number(value) >= 0;

type Times = Omit<ChapterReviewTimesInfo, 'chapter_id'>;

/** When a chapter was reviewed, by the phone's clock: each review is paid for once. */
const reviewsOf = ({ledger = []}: Kid) =>
  ledger.flatMap(({key}) => {
    const [, what, time] = JSON.parse(key) as [unknown, unknown, unknown];
    if (!Array.isArray(what) || what[0] !== RewardActionType.ChapterReviewFinish) return [];
    return [{chapter: Number(what[1]?.chapter_id), time: Number(time)}];
  });

function timesOf(chapter: number, reviews: ReturnType<typeof reviewsOf>, {store, timeZone}: Context): Times {
  const today = dayOf(store.now, timeZone);
  const ofChapter = reviews.filter(review => review.chapter === chapter);
  return {
    today_times: sumBy(ofChapter, ({time}) => Number(dayOf(time, timeZone) === today)),
    total_times: ofChapter.length,
  };
}

export const fields: Record<string, Handler> = {
  practiceLog: ({last_sync_time}: {last_sync_time: number}, context) =>
    logsAfter(context.session().kid, Math.max(0, last_sync_time)),

  /** By semester: the first section that still has stars to win. */
  recommendPractice(_, context) {
    const {kid} = context.session();
    const sections = semestersOf(practiceTree(context)).flatMap(({key, chapters}) => {
      const next = chapters
        .flatMap(({children}) => children)
        .find(section => resultsOf(kid, section).sets.some(({stars}) => stars < MAX_STARS));
      return next ? [[key, next.node_id]] : [];
    });
    return {data: Object.fromEntries(sections)};
  },
};

type SentLogs = {ps_logs: unknown; last_sync_time: unknown};

export const paths: Record<string, Handler> = {
  send_problem_set_log({ps_logs, last_sync_time}: SentLogs, context) {
    const {kid} = context.session();
    if (!Array.isArray(ps_logs) || !isNumber(last_sync_time)) throw new Refusal(1102);
    recordPractice(kid, ps_logs);
    return logsAfter(kid, last_sync_time);
  },

  /** Grade → semester → chapter. */
  get_chapter_review_times_info(_, context) {
    const reviews = reviewsOf(context.session().kid);
    const info: Record<string, Record<string, Record<string, Times>>> = {};
    for (const {grade_id, index, chapters} of semestersOf(practiceTree(context))) {
      const reviewed = chapters
        .map(({node_id}) => [node_id, timesOf(node_id, reviews, context)] as const)
        .filter(([, {total_times}]) => total_times);
      if (reviewed.length) (info[grade_id] ??= {})[index] = Object.fromEntries(reviewed);
    }
    return info;
  },

  get_recommend_games_v5: (_, context) =>
    recommendedGames(context.session().kid.profile?.child_grade ?? 0, context.language),
};
