import {GameMode, GameType} from '#/data/DataType';
import {SectionId} from '#/data/Enumerations';
import type {CourseTree, LessonKind, LessonNode, LevelNode} from '#/data/types/course';
import type {GameTree} from '#/data/types/game';

const icon = {local: '', remote_url: ''};
const resource_info = {resource_id: 1, is_landscape: false};

/** `stages`: by section. */
const lesson = (id: number, lesson_type: LessonKind, stages: Partial<Record<SectionId, number[]>>): LessonNode => ({
  lesson_id: id,
  id,
  lesson_type,
  label: '',
  icon,
  resource_info,
  sections: Object.entries(stages).map(([section, ids]) => ({
    id: Number(section),
    name: '',
    short_name: '',
    children: ids.map(level_id => ({level_id})),
  })),
});
const games = {[SectionId.explore]: [1001, 1002, 1003], [SectionId.train]: [2001], [SectionId.test]: [3001]};
const lessons = [
  lesson(1, 'normal', {[SectionId.video]: [1], ...games, [SectionId.report]: [4001]}),
  lesson(1283, 'normal', {...games, [SectionId.report]: [4001]}),
  lesson(961, 'course_test', {[SectionId.unitTest]: [7101]}),
];

const [intro, units, unit] = [510, 511, 2101];
const levels = [7001, 7002, 7003].map((level_id): LevelNode => ({
  level_id,
  icon,
  title: '',
  subtitle: '',
  label: '',
  children: [{node_id: intro}, {node_id: units}],
}));

/** Three levels with the same unit: two lessons and a test. All of them have the ids of the real course. */
export const smallCourse: CourseTree = {
  version: 1,
  root: {children: levels},
  levels: Object.fromEntries(levels.map(level => [level.level_id, level])),
  category: {[intro]: {node_id: intro, children: []}, [units]: {node_id: units, children: [{node_id: unit}]}},
  courses: {
    [unit]: {
      course_id: unit,
      node_id: unit,
      course_type: 2,
      label: '',
      children: lessons.map(({lesson_id}) => ({lesson_id})),
    },
  },
  lessons: Object.fromEntries(lessons.map(each => [each.lesson_id, each])),
};

/** One game with two modes. */
export const smallCatalogue: Pick<GameTree, 'popup'> = {
  popup: {
    count: {
      game_schema: 'count',
      type: GameType.LEVEL_MODE,
      label: '',
      title: '',
      icon,
      banner: icon,
      resource_info,
      children: ['count.1', 'count.2'].map(game_id => ({
        game_id,
        game_mode: GameMode.Common,
        unlock_next: {level_num: 1, score: 0},
      })),
    },
  },
};
