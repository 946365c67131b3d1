import {clamp} from 'es-toolkit';

/** 28 January to 8 February 2025, each at midnight of UTC+8. Both moments are included. */
const FESTIVAL_START = 1737993600000;
const FESTIVAL_END = 1738944000000;
const DAY = 86_400_000;

/** From New Year's Eve on. `wish` is drawn into the day's text pictures; `zh` or `en` is shown below it. */
export const festivalDays = [
  {number: 1, wish: '除夕团圆', zh: '一家人，在一起', en: 'Happy New Year’s Eve!'},
  {number: 2, wish: '新春快乐', zh: '大年初一，拜年啦', en: 'Happy Chinese New Year!'},
  {number: 3, wish: '蛇年大吉', zh: '大年初二，走亲戚', en: 'A lucky Year of the Snake!'},
  {number: 4, wish: '平安健康', zh: '大年初三，睡个好觉', en: 'Stay safe and well!'},
  {number: 5, wish: '心想事成', zh: '大年初四，许个愿', en: 'May your wishes come true!'},
  {number: 6, wish: '五福临门', zh: '大年初五，迎好运', en: 'Good luck is at your door!'},
  {number: 7, wish: '六六大顺', zh: '大年初六，事事顺利', en: 'May everything go well!'},
  {number: 8, wish: '快乐成长', zh: '大年初七，又长一岁', en: 'Grow up happy!'},
  {number: 9, wish: '聪明伶俐', zh: '大年初八，动动脑筋', en: 'Be bright and curious!'},
  {number: 10, wish: '学业进步', zh: '大年初九，天天向上', en: 'Learn a little every day!'},
  {number: 11, wish: '十全十美', zh: '大年初十，样样都好', en: 'A ten-out-of-ten year!'},
] as const;
export type FestivalDay = (typeof festivalDays)[number];

export const isFestivalTime = (time: number) => time >= FESTIVAL_START && time <= FESTIVAL_END;

/** A link can open the page at any time: outside the festival it shows the first or the last day. */
export const festivalDayAt = (time: number): FestivalDay =>
  festivalDays[clamp(Math.floor((time - FESTIVAL_START) / DAY), 0, festivalDays.length - 1)]!;
