import {sortBy} from 'es-toolkit';
import {UpdatedStatusType} from '#/data/DataType';
import type {
  OralType,
  PracticeChapterNode,
  PracticeGradeNode,
  PracticeSectionNode,
  PracticeSetNode,
  PracticeTree,
  PreviewImage,
} from '#/data/types/practice';
import {levels, type Skill, type Unit} from '../questions/skills';
import type {Play, ReviewSets} from '../questions/types';
import {LEVEL_ID_BASE} from '#/common/Constants';
import {type Grade, gradesOf} from './grades';
import type {Edition} from './next';
import {oralLevels} from './oralSets';
import type {Language} from './Packs';
import {skillPicture} from './pictures';

/** Added to the ids of problem sets, so that none equals a node's id. */
const SETS = 500_000_000;
const TEST_SECONDS = 300;
/** Right answers of ten for one, two and three stars. */
const TEST_GOAL: Play['goal'] = [6, 8, 10];
/** Version of the sets of mental and listening sums. */
const CONTENT_VERSION = 1;

const setNames = {
  zh: ['学一学', '练一练', '再练练', '换个样', '快一点', '想一想', '小挑战', '大挑战'],
  en: [
    'First steps',
    'Practice',
    'More practice',
    'Another way',
    'Faster',
    'Think it over',
    'Small challenge',
    'Big challenge',
  ],
};
/** Number of problem sets, by the section's place in its chapter. */
const setCounts = [6, 4, 8];

const news: Record<number, UpdatedStatusType> = {5: UpdatedStatusType.NEW, 7: UpdatedStatusType.UPDATED};

const preview = (skill: Skill): PreviewImage => ({
  image_id: skillPicture(skill).remote_url.split('/').at(-1)!,
  width: 210,
  height: 160,
});

/** The first sets of all sections, then the second ones and so on, so that a few in a row repeat the whole chapter. */
function reviewOf(sections: PracticeSectionNode[]): ReviewSets {
  const inTurn = sections.flatMap(({children}) => children.map(({node_id, ps_id}, place) => ({place, node_id, ps_id})));
  return {sets: sortBy(inTurn, ['place']).map(({node_id, ps_id}) => ({node_id, ps_id}))};
}

/** The practice content of one language, and what the engine plays for each set of it. */
export class Practice {
  readonly tree: PracticeTree;
  /** By file name. */
  readonly plays: Record<string, string> = {};
  private readonly extra: NonNullable<PracticeTree['extra_info']> = {};

  constructor(
    private readonly language: Language,
    private readonly edition: Edition,
  ) {
    const [kousuan, tingsuan] = (['kousuan', 'tingsuan'] as const).map(type => this.oral(type));
    this.tree = {
      children: gradesOf[language].map(grade => this.grade(grade)),
      kousuan,
      tingsuan,
      extra_info: this.extra,
    };
  }

  private oral(type: OralType) {
    const children = oralLevels(type).map(({number, node_id, sets}) => ({
      node_id,
      label: `L${number}`,
      level_id: LEVEL_ID_BASE + number,
      children: sets.map(({play, name, ...set}) => {
        const ps_id = SETS + set.node_id;
        this.play(ps_id, play);
        this.extra[ps_id] = {version_list: [CONTENT_VERSION], version: CONTENT_VERSION};
        return {ps_id, label: name[this.language], ...set};
      }),
    }));
    return {children};
  }

  private grade({id, label, semesters}: Grade): PracticeGradeNode {
    const isSplit = this.language === 'zh' && semesters.length > 1;
    return {
      grade_id: id,
      label,
      level_id: LEVEL_ID_BASE + semesters[0]!.levels[0]!,
      children: semesters.map((semester, i) => {
        // The same text as the header above the section cards.
        const stage = isSplit ? label + semester.label.charAt(0) : label;
        const units = semester.levels.flatMap(number => levels[number]!.units);
        const chapters = units.map((unit, place) => this.chapter(1000 * id + 100 * i + 10 * (place + 1), stage, unit));
        return {label: semester.label, children: chapters};
      }),
    };
  }

  private chapter(id: number, stage: string, unit: Unit): PracticeChapterNode {
    const sections = unit.skills.map((skill, i) => this.section(10 * id + i + 1, stage, skill, unit));
    const test = {node_id: id + 9, ps_id: SETS + id + 9, chapter_test_time: TEST_SECONDS};
    const skills = unit.skills.map(({code}) => code);
    if (unit.tested) this.play(test.ps_id, {skills, n: 10, sec: TEST_SECONDS, hard: 0.5, goal: TEST_GOAL});
    this.plays[`review_${id}.json`] = JSON.stringify(reviewOf(sections));
    return {node_id: id, label: unit.name[this.language], ...(unit.tested && {test}), children: sections};
  }

  private section(id: number, academicStage: string, skill: Skill, unit: Unit): PracticeSectionNode {
    const usual = unit.single ? 1 : setCounts[unit.skills.indexOf(skill)]!;
    const count = skill.code === this.edition.longerPractice ? usual + 1 : usual;
    const names = setNames[this.language];
    return {
      node_id: id,
      label: skill.name[this.language],
      preview_image: preview(skill),
      academicStage,
      ...(news[skill.level] && {new_content: news[skill.level]}),
      children: names.slice(0, count).map((name, i) => this.set(100 * id + i + 1, name, skill, (i + 1) / names.length)),
    };
  }

  private set(id: number, label: string, skill: Skill, hard: number): PracticeSetNode {
    this.play(SETS + id, {skills: [skill.code], n: 8, hard});
    return {node_id: id, ps_id: SETS + id, label, video_id: String(skill.code), preview_image: preview(skill)};
  }

  private play(set: number, play: Play) {
    this.plays[`${set}.json`] = JSON.stringify(play);
  }
}
