import type {ChildLevelRecommend} from './types/account';

/** The level to start with, by grade id; kindergarten has one for each of its years. A new record at each call. */
export const recommendedLevels = (language: string): ChildLevelRecommend =>
  language === 'zh'
    ? {11: [7000, 7001, 7002], 21: 7002, 31: 7007, 41: 7009, 51: 7014}
    : {10: 7000, 11: [7001, 7001, 7001], 21: 7004, 31: 7007, 41: 7009, 51: 7010, 61: 7011};
