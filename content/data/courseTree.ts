/*
 * Builds the course tree that the app browses, as flat maps of levels, categories, courses and
 * lessons that refer to each other by id. For each level, the lessons are registered first, then
 * wrapped in course nodes, grouped into categories and added with the level. A second, smaller
 * tree for trials reuses lessons of the main one, so it holds references to them but no lesson
 * nodes. Ids are computed from level and unit numbers, so changing a formula moves every node that
 * uses it.
 */
import {LEVEL_ID_BASE} from '#/common/Constants';
import {CourseType} from '#/data/DataType';
import type {CourseNode, CourseTree, LessonNode, LessonSection, LevelNode} from '#/data/types/course';
import {clipSeconds} from '../clips';
import {type Level, levels, type Unit} from '../questions/skills';
import {amount, COURSE_IDS, furtherCoursesOf} from './furtherCourses';
import {countTaught, freeLessonsOf, type Lesson, lessonsOf, packOf} from './lessons';
import type {Edition} from './next';
import type {Language} from './Packs';
import {lessonPicture, levelPicture} from './pictures';
import {isGame, type Section, video} from './sections';
import {unitDetails} from './unitDetails';

const DEMO_LEVEL = 7901;

/**
 * The first skill stands for the whole lesson: its code names the clip and its name is the clip's
 * title. Only stages of the video section carry these fields, and only games get `bundles`.
 */
function sectionNode({id, name, shortName, stages}: Section, {skills}: Lesson, language: Language): LessonSection {
  const skill = skills[0]!;
  const clip = {
    video_id: String(skill.code),
    duration: clipSeconds(skill.code),
    title: skill.name[language],
    video_url: `video/${skill.code}.mp4`,
  };
  return {
    id,
    name: name[language],
    short_name: shortName[language],
    ...(isGame(id) && {bundles: [{from: 'topic'}]}),
    children: stages.map(stage => ({level_id: stage.id, ...(id === video.id && clip)})),
  };
}

/**
 * The text below a lesson's name. A normal lesson lists its sections, because its name is already that of its skill.
 */
function describe({type, skills, sections}: Lesson, language: Language) {
  const parts =
    type === 'normal'
      ? sections.filter(({id}) => isGame(id)).map(part => part.shortName)
      : skills.map(skill => skill.name);
  return parts.map(part => part[language]).join(language === 'zh' ? '、' : ', ');
}

/**
 * Levels up to 3 get 8, levels 4 to 8 get 6, and from 9 on it is 4.
 */
const speedOf = ({number}: Level) => (number <= 3 ? 8 : number < 9 ? 6 : 4);

/**
 * The level matters only for the speed of a course test; the rest comes from the lesson itself.
 */
function lessonNode(lesson: Lesson, level: Level, language: Language): LessonNode {
  const {id, type, name} = lesson;
  return {
    lesson_id: id,
    id,
    lesson_type: type,
    label: name[language],
    description: describe(lesson, language),
    icon: lessonPicture(lesson),
    sections: lesson.sections.map(section => sectionNode(section, lesson, language)),
    resource_info: {resource_id: packOf(id), is_landscape: false},
    ...(type === 'report' && {report_id: id, lesson_for_study_report: true}),
    ...(type === 'course_test' && {max_speed: speedOf(level)}),
  };
}

/**
 * Holds just the ids of its lessons. Their nodes must be in the `lessons` map of this tree or, for
 * the demo, of the main tree.
 */
function unitNode(id: number, label: string, lessons: Lesson[], type: CourseType, language: Language): CourseNode {
  return {
    node_id: id,
    course_id: id + COURSE_IDS,
    course_type: type,
    label,
    children: lessons.map(lesson => ({lesson_id: lesson.id})),
    content_amount: amount[language](countTaught(lessons)),
  };
}

/**
 * Unit 4 of level 3 gives 2304. Unit 0 is the free course, and a unit number of 100 would run into
 * the next level.
 */
const numbered = (level: number, unit: number) => 2000 + 100 * level + unit;

/** The maps of a tree, filled level by level. */
class Tree {
  readonly nodes: CourseTree = {version: 0, root: {children: []}, levels: {}, category: {}, courses: {}, lessons: {}};
  constructor(private readonly language: Language) {}

  /**
   * Categories without units are dropped, so a level without further courses has no empty heading.
   * The root gets a short copy of the level, while the `levels` map gets the full node.
   */
  level(node: Omit<LevelNode, 'children'>, categories: {id: number; label: string; units: CourseNode[]}[]) {
    const {level_id, icon, title, subtitle} = node;
    const filled = categories.filter(({units}) => units.length);
    this.nodes.root.children.push({level_id, icon, title, subtitle});
    this.nodes.levels[level_id] = {...node, children: filled.map(({id}) => ({node_id: id}))};
    for (const {id, label, units} of filled) {
      this.nodes.category[id] = {node_id: id, label, children: units.map(unit => ({node_id: unit.node_id!}))};
      for (const unit of units) this.nodes.courses[unit.node_id!] = unit;
    }
  }
  /**
   * Returns its argument, so that a caller can register lessons and go on using them in one
   * expression.
   */
  lessons(lessons: Lesson[], level: Level) {
    for (const lesson of lessons) this.nodes.lessons[lesson.id] = lessonNode(lesson, level, this.language);
    return lessons;
  }
}

const words = {
  free: {zh: '体验课', en: 'Try it'},
  units: {zh: '单元', en: 'Units'},
  further: {zh: '拓展课', en: 'More to explore'},
};

function levelFacts(level: Level, language: Language) {
  return {
    label: `L${level.number}`,
    icon: levelPicture(level.number),
    title: level.audience[language],
    subtitle: level.topic[language],
    topic: level.topic[language],
    tags: level.units.map(unit => unit.name[language]),
  };
}

export function courseTree(language: Language, edition: Edition): CourseTree {
  const tree = new Tree(language);
  for (const level of levels) {
    const {number} = level;
    // Level 3 gets the categories 530, 531 and 532. The place must stay below 10, or it would
    // reach into the next level's ids.
    const category = (place: number, label: keyof typeof words, units: CourseNode[]) => ({
      id: 500 + 10 * number + place,
      label: words[label][language],
      units,
    });
    const free = tree.lessons(freeLessonsOf(level, edition), level);
    const unit = (of: Unit) => {
      const lessons = tree.lessons(lessonsOf(level, of), level);
      // The mark goes on the third lesson of unit 3. It is set on the registered node, so the
      // lessons must be in the tree by then.
      if (of.number === 3 && lessons[2]) tree.nodes.lessons[lessons[2].id]!.corner_mark = 'new';
      // The details are spread last, so they win over a field of the same name in the plain node.
      return {
        ...unitNode(numbered(number, of.number), of.name[language], lessons, CourseType.NUMBER, language),
        ...unitDetails(level, of, lessons, language),
      };
    };
    tree.level({level_id: LEVEL_ID_BASE + number, ...levelFacts(level, language)}, [
      category(0, 'free', [unitNode(numbered(number, 0), words.free[language], free, CourseType.FREE, language)]),
      category(1, 'units', level.units.map(unit)),
      category(2, 'further', furtherCoursesOf(number, language)),
    ]);
  }
  return tree.nodes;
}

/** A level for trials, with lessons of the course tree. It has nodes of its own, because the app merges the trees. */
export function demoTree(language: Language, edition: Edition): CourseTree {
  const tree = new Tree(language);
  const level = levels[1]!;
  // The demo's place in the id formulas. With a base of 7000 it is 901, which puts its first unit
  // at 92101, far from the ids of real levels.
  const place = DEMO_LEVEL - LEVEL_ID_BASE;
  const units = level.units
    .slice(0, 2)
    .map(unit =>
      unitNode(numbered(place, unit.number), unit.name[language], lessonsOf(level, unit), CourseType.NUMBER, language),
    );
  // The lessons are not registered here: their nodes come from the main tree once both are merged.
  const free = unitNode(
    numbered(place, 0),
    words.free[language],
    freeLessonsOf(level, edition),
    CourseType.FREE,
    language,
  );
  // The label comes after the spread facts to replace that of the real level, whose title, icon
  // and tags the demo keeps.
  tree.level({level_id: DEMO_LEVEL, ...levelFacts(level, language), label: `L${place}`}, [
    {id: 500 + 10 * place, label: words.free[language], units: [free]},
    {id: 501 + 10 * place, label: words.units[language], units},
  ]);
  return tree.nodes;
}
