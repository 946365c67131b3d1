import {CocosLoadingStyle} from '../../src/data/DataType';
import type {Context, Handler} from '../Context';
import {dayOf, mark} from '../offers';
import type {Kid} from '../store';
import {Progress} from './courses';
import {unsolvedProblems} from './sessions';

const PLAYED = 'recommended_practice';
/** From this number on, unsolved problems get a practice of their own. */
const MANY = 10;
/** Days without a problem, after which earlier skills are repeated. */
const PAUSE = 3;

const closed = {zh: '完成第一节课，这里就会打开', en: 'Finish your first lesson to open this'};

/** Decided by what was done before today, so that it stays the same for the whole day. */
function moduleOfToday({answers = [], practice = []}: Kid, {store, timeZone}: Context) {
  const today = dayOf(store.now, timeZone);
  const earlier = answers.filter(({at}) => dayOf(at, timeZone) < today);
  if (unsolvedProblems({answers: earlier}).length >= MANY) return CocosLoadingStyle.AIStrengthen;
  const times = [...earlier.map(({at}) => at), ...practice.map(log => log.client_timestamp)];
  const days = times.map(time => dayOf(time, timeZone)).filter(day => day < today);
  const hasPaused = days.length > 0 && today - Math.max(...days) > PAUSE;
  return hasPaused ? CocosLoadingStyle.AIReview : CocosLoadingStyle.AIOral;
}

const hasFinishedLesson = ({sections = []}: Kid, context: Context) => {
  const progress = new Progress(context);
  return sections.some(({lesson_id}) => lesson_id && progress.gradeOf(lesson_id));
};

export const fields: Record<string, Handler> = {
  recommendModule(_, context) {
    const {kid} = context.session();
    const {store, timeZone, language} = context;
    const played = kid.marks?.[PLAYED];
    const is_closed = !hasFinishedLesson(kid, context);
    return {
      module_name: moduleOfToday(kid, context),
      is_finished: played !== undefined && dayOf(played, timeZone) === dayOf(store.now, timeZone),
      is_closed,
      closed_reason: is_closed ? closed[language] : '',
    };
  },

  /** The recommended practice was played to its end. Its answers come as problem records. */
  recommendSyncLog(_, context) {
    mark(context, PLAYED);
    return {status: true};
  },
};
