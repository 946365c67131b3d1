/*
 * Builds short labels and phrases for questions, in Chinese and English at once, except
 * `withArticle` and `counted`, which give English only.
 */
import type {ByLanguage} from '../../types';

export const inBoth = (words: string): ByLanguage => ({zh: words, en: words});
/** "a cube", "an angle". */
export const withArticle = (name: string) => `${/^[aeiou]/.test(name) ? 'an' : 'a'} ${name}`;
/**
 * Zero takes the plural, "0 cubes". Pass `many` where adding an "s" would be wrong.
 */
export const counted = (count: number, one: string, many = `${one}s`) => `${count} ${count === 1 ? one : many}`;

/**
 * Indexed by the place itself, so the entry for 0 is a filler: 2 gives "2nd", while 4 to 20, 11 to
 * 13 among them, run past the end and take "th".
 */
const endings = ['th', 'st', 'nd', 'rd'];
/** For 1 to 20. */
export const ordinal = (place: number): ByLanguage => ({zh: `第${place}`, en: `${place}${endings[place] ?? 'th'}`});
/** A target's label by its index: "第2个盘子", "plate 2". */
export const numbered = (zh: string, en: string, index: number): ByLanguage => ({
  zh: `第${index + 1}个${zh}`,
  en: `${en} ${index + 1}`,
});
export const nthBox = (index: number) => numbered('框', 'Box', index);
export const nthPlace = (index: number) => numbered('位置', 'Place', index);
