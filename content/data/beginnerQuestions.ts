/*
 * Builds the list of questions for a new family in one language: where they heard of the app, the
 * grade, the kindergarten year and the starting point. Fixed wording comes from two tables by
 * language, while the grades and the units behind each starting point come from the course data.
 * The last question holds one list of options per grade, in the same order as the grade labels of
 * the second, so both must be mapped from the same array.
 */
import {SOURCE_QUESTION} from '../../src/data/sourceQuestion';
import type {BeginnerQuestions, KnowledgeOption, SourceQuestion} from '../../src/data/types/account';
import {levels} from '../questions/skills';
import {type Grade, gradesOf} from './grades';
import type {Language} from './Packs';

const englishSources = {
  tiktok: 'Short videos',
  rednote: 'A blog or social post',
  recommend: 'Family, friend or teacher',
  video: 'A video channel',
  appstore: 'The app store',
  wechat: 'A parents’ group chat',
  others: 'Somewhere else',
};

/**
 * The English question keeps what it doesn't override, such as `question_type`, which the
 * questions built below copy from it.
 */
const sources: Record<Language, SourceQuestion> = {
  zh: SOURCE_QUESTION,
  en: {
    ...SOURCE_QUESTION,
    lang: 'en-us',
    topic: 'How did you find us?',
    options: Object.entries(englishSources).map(([key, text]) => ({image: '', key, text})),
  },
};

const texts = {
  zh: {
    grade: '孩子在读几年级？',
    gradeHint: '我们会为孩子推荐合适的课程',
    year: '孩子在幼儿园哪个班？',
    years: ['小班', '中班', '大班'],
    knowledge: '想从哪里开始学？',
    easiest: '打基础',
    hardest: '有挑战',
  },
  en: {
    grade: 'Your child’s grade?',
    gradeHint: 'We’ll pick lessons that fit',
    year: 'How old is your child?',
    years: ['Ages 3 to 4', 'Ages 4 to 5', 'Ages 5 to 6'],
    knowledge: 'What should we learn next?',
    easiest: 'Basics',
    hardest: 'Challenge',
  },
};

/** How many starting points a grade offers, by its id. Kindergarten has its years instead. */
const OFFERED: Record<number, number> = {10: 4, 11: 0, 21: 9, 31: 4, 41: 6, 51: 6, 61: 6};

/** Units of the grade at equal distances, from its first to its last. */
function startingPoints({id, semesters}: Grade, language: Language): KnowledgeOption[] {
  // A level number is both the index into `levels` and the offset of its id, so the array must
  // stay in that order.
  const units = semesters
    .flatMap(semester => semester.levels)
    .flatMap(level => levels[level]!.units.map(({name}) => ({option: name[language], level_id: 7000 + level})));
  // Index of the last option. An offer of 0 gives -1 and thus an empty list; a grade with fewer
  // units than its offer shows each unit once.
  const last = Math.min(OFFERED[id]!, units.length) - 1;
  const labels = {0: texts[language].easiest, [last]: texts[language].hardest};
  // Rounding spreads the picks and keeps both ends: 4 options from 12 units take the indices 0, 4,
  // 7 and 11.
  return Array.from({length: last + 1}, (_, place) => ({
    ...units[Math.round((place * (units.length - 1)) / last)]!,
    label: labels[place] ?? '',
  }));
}

/** What a new family is asked. */
export function beginnerQuestions(language: Language): BeginnerQuestions {
  const source = sources[language];
  const words = texts[language];
  const grades = gradesOf[language];
  const plain = {lang: source.lang, title: '', question_type: source.question_type};
  return [
    source,
    {...plain, id: 1, topic: words.grade, title: words.gradeHint, options: grades.map(({label}) => label)},
    {...plain, id: 2, topic: words.year, options: words.years},
    {...plain, id: 3, topic: words.knowledge, options: grades.map(grade => startingPoints(grade, language))},
  ];
}
