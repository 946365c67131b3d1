import type {RecentStudyData, StudyReportItem} from '#/data/types/reports';
import type {TextKey} from '#/resource/Strings';
import type {images} from './images';

// ───── Counters of the last days ─────

export interface Counter {
  count: number;
  /** Average over all children. */
  avg: number;
  /** Keys of texts. */
  title: TextKey;
  unit: TextKey;
  bgImage: keyof typeof images;
  avg_progress_bg_color: string;
}

const looks: [keyof RecentStudyData, Omit<Counter, 'count' | 'avg'>][] = [
  [
    'mini_course_lesson',
    {
      title: 'growing_course_report',
      unit: 'growing_course_lesson',
      bgImage: 'card8',
      avg_progress_bg_color: 'rgba(65,65,217,0.3)',
    },
  ],
  [
    'game',
    {title: 'growing_game', unit: 'growing_game_game', bgImage: 'card7', avg_progress_bg_color: 'rgba(83,29,191,0.3)'},
  ],
  [
    'fun_practice',
    {
      title: 'growing_practice',
      unit: 'growing_practice_question',
      bgImage: 'card5',
      avg_progress_bg_color: 'rgba(18,98,179,0.3)',
    },
  ],
  [
    'oral_calculation',
    {
      title: 'growing_mental',
      unit: 'growing_practice_question',
      bgImage: 'card6',
      avg_progress_bg_color: 'rgba(194,29,70,0.3)',
    },
  ],
];

/** One for each member that the server has sent, null included. */
export const countersOf = (study: {[Name in keyof RecentStudyData]?: RecentStudyData[Name] | null}): Counter[] =>
  looks.flatMap(([name, look]) => (name in study ? [{count: 0, avg: 0, ...look, ...study[name]}] : []));

/** Minimum width of a bar in per cent, so that the number fits. */
const MIN_WIDTH = 20;
const percent = (part: number, whole: number) => Math.max(MIN_WIDTH, Math.round((100 * part) / whole));

/** Widths of both bars in per cent. The average's is 50 until the child has reached twice the average. */
export function barsOf({count, avg}: Pick<Counter, 'count' | 'avg'>): [own: number, average: number] {
  if (count <= 0 && avg <= 0) return [0, 0];
  return count < 2 * avg ? [percent(count, 2 * avg), 50] : [100, percent(avg, count)];
}

export function comparisonOf({count, avg}: Pick<Counter, 'count' | 'avg'>): TextKey {
  if (count === avg) return 'growing_average_ave';
  return count > avg ? 'growing_average_above' : 'growing_average_below';
}

// ───── Latest reports ─────

const MAX_REPORTS = 3;
/** Of the latest reports, those of the last 30 days. */
export const recentOf = (reports: StudyReportItem[]) =>
  reports.slice(0, MAX_REPORTS).filter(report => report?.is_within_30_days);
