// What the reports on lessons show of the server's record. Any member of it can be missing.
import {isPlainObject} from 'es-toolkit';
import type {LessonsReport} from '#/data/types/reports';
import type {ResourceImageRef} from '#/data/types/resources';
import {motions} from '#/resource/generated';
import {byLang} from '#/utils';

type Report = Partial<LessonsReport> | null | undefined;

const countOf = (value: unknown) => (Number.isFinite(value) ? Number(value) : undefined);

/** The encouragement, line by line. English wraps by itself. */
export function summaryLines(report: Report) {
  const {game_count_sum, problem_count_sum, question_right_sum} = report?.rating ? report : {};
  const counts = [game_count_sum, problem_count_sum, question_right_sum];
  const count = counts.reduce<number>((sum, each) => sum + (countOf(each) ?? 0), 0);
  const text = `恭喜宝贝完成体验内容。探究式学习会对知识有更深刻的理解，游戏化训练能专注和高效。在${count}次互动中，宝贝已正式开启数感能力的探索之旅。`;
  const steps = count ? `${count} ${count === 1 ? 'step' : 'steps'} into the world of numbers, and the` : 'The';
  return byLang(
    // The longest line that fits the page.
    text.match(/.{1,17}/g) ?? [],
    [`Well done! Exploring makes ideas stick, and games keep the mind sharp. ${steps} journey has just begun.`],
  );
}

const medals = new Map<unknown, 'A_plus' | 'A' | 'B'>([
  ['A+', 'A_plus'],
  ['A', 'A'],
  ['B', 'B'],
]);

/** Returns the entrance animation of the medal and the loop that follows. */
export function getMedalLottieJson(rating?: unknown) {
  const name = medals.get(rating) ?? 'B_sub';
  return {in: motions[`report_${name}_in`], loop: motions[`report_${name}_loop`]};
}

export interface ReportedLesson {
  title: string;
  icon?: ResourceImageRef;
  points: string[];
}

export function lessonsOf(report: Report): ReportedLesson[] {
  const lessons: unknown[] = Array.isArray(report?.lesson_info) ? report.lesson_info : [];
  return lessons.filter(isPlainObject).map(({title, icon, knowledge_point}) => ({
    title: String(title ?? ''),
    icon: isPlainObject(icon) ? (icon as unknown as ResourceImageRef) : undefined,
    points: Array.isArray(knowledge_point) ? knowledge_point.map(point => String(point ?? '')) : [],
  }));
}

/** The figures that the server knows. */
export function figuresOf(report: Report) {
  const {game_count_sum, problem_count_sum, question_right_sum, core_knowledge_num, duration} = report ?? {};
  const seconds = countOf(duration);
  const figures = [
    {icon: 'puzzle', label: byLang('游戏', 'Games'), value: countOf(game_count_sum)},
    {icon: 'pencil', label: byLang('题目', 'Problems'), value: countOf(problem_count_sum)},
    {icon: 'tick', label: byLang('答对', 'Right'), value: countOf(question_right_sum)},
    {icon: 'bulb', label: byLang('知识点', 'Skills'), value: countOf(core_knowledge_num)},
    {
      icon: 'clock',
      label: byLang('分钟', 'Minutes'),
      value: seconds === undefined ? undefined : Math.max(1, Math.round(seconds / 60)),
    },
  ] as const;
  return figures.flatMap(({value, ...figure}) => (value === undefined ? [] : [{...figure, value}]));
}
