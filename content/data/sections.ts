import type {Skill} from '../questions/skills';
import type {ByLanguage, Play} from '../questions/types';
import type {Lesson} from './lessons';

type Stage = {id: number; play: (lesson: Lesson) => Play};
export type Section = {
  id: number;
  name: ByLanguage;
  shortName: ByLanguage;
  /** The stages that it is played in, one after the other. */
  stages: Stage[];
};

const codes = (skills: Skill[]) => skills.map(({code}) => code);
/** In an "operation" lesson, every question is answered by moving things. */
const wayOf = ({type}: Lesson): Play => (type === 'operation' ? {by: 'place'} : {});
const questions = (n: number, hard: number, more?: Play) => (lesson: Lesson) => ({
  skills: codes(lesson.skills),
  n,
  hard,
  ...wayOf(lesson),
  ...more,
});
const section = (id: number, zh: string, short: string, en: string, stages: Stage[]): Section => ({
  id,
  name: {zh, en},
  shortName: {zh: short, en},
  stages,
});

const nothing = () => ({});
export const video = section(0, '视频讲解', '视频', 'Watch', [{id: 1, play: nothing}]);
export const report = section(4, '学习报告', '报告', 'Report', [{id: 4001, play: nothing}]);

const explore = section(1, '原理探究', '探究', 'Explore', [
  {id: 1001, play: questions(8, 0)},
  {id: 1002, play: questions(8, 0.35)},
  {id: 1003, play: questions(8, 0.7)},
]);
const train = section(2, '趣味训练', '训练', 'Train', [{id: 2001, play: questions(10, 0.5)}]);
const review = section(3, '综合测试', '测试', 'Test', [
  {id: 3001, play: lesson => ({skills: codes(lesson.recent), n: 8, hard: 0.5, ...wayOf(lesson)})},
]);
const warmUp = section(2, '热身训练', '热身', 'Warm up', train.stages);
const buildUp = section(5, '强化训练', '强化', 'Build up', [{id: 5001, play: questions(12, 0.5, {by: 'keys'})}]);
/**
 * Right answers in a minute for one, two and three stars. The goals are lower for the youngest children and for sums
 * with carrying, and lowest for written methods.
 */
function sprintGoal(level: number): Play['goal'] {
  if (level >= 9) return [3, 5, 7];
  return level >= 6 || level <= 2 ? [5, 8, 12] : [8, 12, 16];
}
/** Answered on keys, because quick guesses among cards would earn stars. */
const sprint = section(6, '实战训练', '实战', 'Sprint', [
  {
    id: 6001,
    play: lesson => ({
      skills: codes(lesson.skills),
      sec: 60,
      hard: 0.3,
      by: 'keys',
      goal: sprintGoal(lesson.skills.at(-1)!.level),
    }),
  },
]);
const unitTest = section(7, '算力测试', '测试', 'Unit test', [{id: 7101, play: questions(12, 0.5)}]);

/** In the order in which they are played. A+ takes nine stars, so three sections must give some. */
export const sectionsOf = {
  normal: [explore, train, review, report],
  operation: [explore, train, review, report],
  calculate: [warmUp, buildUp, sprint, report],
  course_test: [unitTest],
  report: [],
} satisfies Record<string, Section[]>;
/** Videos and reports are shown by the app; all else runs in the games' engine. */
export const isGame = (id: number) => id !== video.id && id !== report.id;
