import {mapValues, partition, sumBy, uniqBy} from 'es-toolkit';
import {GameActionLogType, LearningType} from '../../src/data/DataType';
import {SectionId} from '../../src/data/Enumerations/learning';
import type {RecentStudyData} from '../../src/data/types/reports';
import type {Handler} from '../Context';
import {dayOf} from '../offers';

/** Made-up weekly averages of all children. */
const averages = {fun_practice: 40, mini_course_lesson: 2, game: 10, oral_calculation: 30};
const oral: unknown[] = [LearningType.OralCalculation, LearningType.Tingsuan];

export const fields: Record<string, Handler> = {
  recentStudyData({days}: {days?: number | null}, context): RecentStudyData {
    const {sections = [], stages = [], practice = [], course_plays = []} = context.session().kid;
    const length = days ?? 7;
    const today = dayOf(context.store.now, context.timeZone);
    const isRecentTime = (time: number) => dayOf(time, context.timeZone) > today - length;
    const isRecent = ({client_timestamp}: {client_timestamp: number}) => isRecentTime(client_timestamp);
    const lessons = [
      ...sections.filter(log => log.section_id !== SectionId.unitSkipTest && isRecentTime(log.client_timestamp * 1000)),
      ...course_plays.filter(isRecent),
    ];
    const [sums, sets] = partition(practice.filter(isRecent), log => oral.includes(Number(log.learning_type)));
    const problemsOf = (logs: typeof practice) => sumBy(logs, log => Number(log.problem_count) || 0);
    const counts = {
      fun_practice: problemsOf(sets),
      mini_course_lesson: uniqBy(lessons, log => log.lesson_id).length,
      game: stages.filter(log => isRecent(log) && log.action_type === GameActionLogType.FinishStage).length,
      oral_calculation: problemsOf(sums),
    };
    return mapValues(counts, (count, name) => ({count, avg: Math.ceil((averages[name] * length) / 7)}));
  },
};
