import type {ByLanguage} from '../../types';

export const CM: ByLanguage = {zh: '厘米', en: 'cm'};
export const M: ByLanguage = {zh: '米', en: 'm'};
export const DM: ByLanguage = {zh: '分米', en: 'dm'};
export const squared = ({zh, en}: ByLanguage): ByLanguage => ({zh: `平方${zh}`, en: `${en}²`});
/** "5厘米", "5 cm". */
export const amount = (number: number | string, {zh, en}: ByLanguage): ByLanguage => ({
  zh: `${number}${zh}`,
  en: `${number} ${en}`,
});
