import type {VideoCategory, VideoEntry} from '#/data/types/video';
import {clipSeconds} from '../clips';
import {levels, type Skill, skills, type Unit} from '../questions/skills';
import type {ByLanguage} from '../questions/types';
import {gradesOf} from './grades';
import type {Language} from './Packs';
import {coverOf} from './videoCovers';

/** By the maker of a skill's questions. All others are about clever sums. */
const around = new Set('more pos clock span date cash change word ruler unit share ways chart mean chance'.split(' '));
const handmade = new Set('match shape solid cubes fold pat sort odd angle area part grid place line even'.split(' '));

/** In the order of their tabs. The first skill of a unit explains what the unit is about. */
const categories: {name: ByLanguage; holds: (skill: Skill, place: number) => boolean}[] = [
  {name: {zh: '讲解', en: 'Explained'}, holds: (_, place) => place === 0},
  {
    name: {zh: '巧算', en: 'Tricks'},
    holds: ({maker}, place) => place > 0 && !around.has(maker) && !handmade.has(maker),
  },
  {name: {zh: '生活', en: 'Around us'}, holds: ({maker}, place) => place > 0 && around.has(maker)},
  {name: {zh: '动手', en: 'Make it'}, holds: ({maker}, place) => place > 0 && handmade.has(maker)},
];

const BYTES_PER_SECOND = 96_000;

const videoOf = ({code, name}: Skill, about: ByLanguage, language: Language): VideoEntry => ({
  id: String(code),
  title: name[language],
  intro: about[language],
  cover_url: coverOf(code, language),
  duration: clipSeconds(code),
  size: clipSeconds(code) * BYTES_PER_SECOND,
});

const videosOf = (units: Unit[], language: Language, holds: (skill: Skill, place: number) => boolean) =>
  units.flatMap(unit => unit.skills.filter(holds).map(skill => videoOf(skill, unit.name, language)));

const listsOf = (language: Language, categoriesOf: (units: Unit[]) => VideoCategory[]) =>
  Object.fromEntries(
    gradesOf[language].map(({id, semesters}) => [
      id,
      categoriesOf(semesters.flatMap(semester => semester.levels).flatMap(level => levels[level]!.units)),
    ]),
  );

const categoriesOf = (language: Language) => (units: Unit[]) =>
  categories.map(({name, holds}) => ({name: name[language], videos: videosOf(units, language, holds)}));

/** What ships with the app: the categories of each grade, by the grade's id. */
export const videoLists = (language: Language) => listsOf(language, categoriesOf(language));

const thisWeek = {zh: '本周推荐', en: 'This week'};
const WEEKLY = 8;

/** The server adds a category of its own in front: the last skills of the grade's units. */
export const serverVideoLists = (language: Language) =>
  listsOf(language, units => [
    {
      name: thisWeek[language],
      videos: units.slice(0, WEEKLY).map(unit => videoOf(unit.skills.at(-1)!, unit.name, language)),
    },
    ...categoriesOf(language)(units),
  ]);

const RECOMMENDED = 6;

/** The videos that follow this one in its category, continued from the category's start. */
export function videosAfter(id: string, language: Language) {
  const lists = Object.values(videoLists(language)).flatMap(list => list.map(({videos}) => videos));
  const videos = lists.find(list => list.some(video => video.id === id)) ?? [];
  const place = videos.findIndex(video => video.id === id);
  return [...videos.slice(place + 1), ...videos.slice(0, Math.max(0, place))].slice(0, RECOMMENDED);
}

/** Skills that parents often ask about, each with what they can do at home. */
const parentClass: Record<number, ByLanguage> = {
  211: {zh: '在家怎么练数数', en: 'Counting at home'},
  313: {zh: '10的好朋友怎么教', en: 'Teaching number bonds to 10'},
  611: {zh: '凑十法，一看就懂', en: 'Making a ten, step by step'},
  731: {zh: '带孩子认识钱币', en: 'Coins and notes together'},
  922: {zh: '口诀不用死记', en: 'Times tables without tears'},
  1211: {zh: '用点心讲分数', en: 'Fractions at the table'},
};

export const parentVideos = (language: Language) =>
  Object.entries(parentClass).map(([code, title]) => ({
    ...videoOf(skills.get(Number(code))!, title, language),
    title: title[language],
  }));
