/*
 * Maps each language to its school grades; both lists run through levels 0 to 14 once, in order.
 */
import type {Language} from './Packs';

export type Grade = {
  id: number;
  label: string;
  /** With the numbers of the levels that are taught in them. */
  semesters: {label: string; levels: number[]}[];
};

/**
 * Without `second` the grade keeps a single semester, still labelled as the first.
 */
const chinese = (id: number, label: string, first: number[], second?: number[]): Grade => ({
  id,
  label,
  semesters: [{label: '上学期', levels: first}, ...(second ? [{label: '下学期', levels: second}] : [])],
});
const english = (id: number, label: string, ...levels: number[]): Grade => ({
  id,
  label,
  semesters: [{label: 'All year', levels}],
});

/**
 * Ids are distinct only within a language: 11 is 学前 in `zh` but Kindergarten in `en`.
 */
export const gradesOf: Record<Language, Grade[]> = {
  zh: [
    chinese(11, '学前', [0, 1], [2]),
    chinese(21, '一年级', [3, 4], [5, 6]),
    chinese(31, '二年级', [7], [8]),
    chinese(41, '三年级', [9, 10], [11, 12]),
    chinese(51, '四年级', [13, 14]),
  ],
  en: [
    english(10, 'Pre-K', 0, 1),
    english(11, 'Kindergarten', 2, 3),
    english(21, 'Grade 1', 4, 5, 6),
    english(31, 'Grade 2', 7),
    english(41, 'Grade 3', 8, 9),
    english(51, 'Grade 4', 10, 11),
    english(61, 'Grade 5', 12, 13, 14),
  ],
};
