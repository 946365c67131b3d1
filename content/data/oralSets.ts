import type {OralSetNode, OralType} from '#/data/types/practice';
import {levels, type Skill} from '../questions/skills';
import type {Play} from '../questions/types';

const FIRST_NODE = {kousuan: 1_000_000, tingsuan: 2_000_000};
const SECONDS = 60;
const SECONDS_PLAN_B = 90;
const SETS = 10;

type Goal = NonNullable<Play['goal']>;
const usualGoal: Goal = [8, 12, 16];
/** From this level on the sums take longer. */
const FIRST_LONG = 9;
const longGoal: Goal = [5, 8, 12];
/** Hearing a sum takes longer than reading it, so this part of the usual goal is enough for listening sums. */
const LISTENING = 0.75;
/** The youngest children have few skills; instead their goals rise from set to set. */
const risingGoals: Goal[] = [[4, 6, 8], [5, 8, 10], [6, 9, 12], [7, 10, 14], usualGoal];

type OralSet = Omit<OralSetNode, 'ps_id' | 'label'> & {name: Skill['name']; play: Play};

/** Sums that are done on paper, such as 783×6, 58×36 or 228÷38. Few children could solve five of them in a minute. */
const needsPaper = ({argument}: Skill) => /aaa(?!\/b0)|aa\*bb|\[/.test(argument);

/** The voice has words for numbers, signs and the blank, but none for brackets and fractions. */
const isSpoken = ({argument}: Skill) => !/[{([]/.test(argument);

const sums = levels
  .flatMap(({units}) => units.flatMap(({skills}) => skills))
  .filter(skill => skill.maker === '=' && !needsPaper(skill));

/** Later levels repeat what came before them. */
function skillsFor(level: number, type: OralType) {
  const known = sums.filter(skill => skill.level <= level && (type === 'kousuan' || isSpoken(skill)));
  return known.length > 0 ? known.slice(-SETS) : sums.filter(skill => skill.level === sums[0]!.level);
}

/** The sets of each level, which a child plays for a minute each. */
export const oralLevels = (type: OralType) =>
  levels.map(({number}) => {
    const node_id = FIRST_NODE[type] + 100 * number;
    const skills = skillsFor(number, type);
    const isFew = skills.length < SETS;
    const usual = [number < FIRST_LONG ? usualGoal : longGoal];
    const part = type === 'tingsuan' ? LISTENING : 1;
    const variants = skills.flatMap(skill =>
      (isFew ? risingGoals : usual).map((goal, i, {length}) => ({skill, goal, i, hard: (i + 1) / (length + 1)})),
    );
    const sets = variants.map(({skill, goal, i, hard}, place): OralSet => {
      const [level_b, level_a, level_a_plus] = goal.map(least => Math.ceil(least * part)) as Goal;
      const suffix = isFew ? ` ${i + 1}` : '';
      return {
        node_id: node_id + place + 1,
        name: {zh: skill.name.zh + suffix, en: skill.name.en + suffix},
        level_b,
        level_a,
        level_a_plus,
        chapter_test_time: SECONDS,
        chapter_test_time_plan_b: SECONDS_PLAN_B,
        play: {skills: [skill.code], by: 'keys', hard, ...(type === 'tingsuan' && {say: true})},
      };
    });
    return {number, node_id, sets};
  });
