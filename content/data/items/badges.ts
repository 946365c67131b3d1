/*
 * Describes the badges once, in a table of series, and derives two lists from it: `badges` gives
 * the items with their pictures and records, `badgeRules` gives what the server counts. Both walk
 * the table in the same order and take ids from `idOf`, so an item and its rule agree on the id
 * without storing it. Each call builds the table anew, drawings included, which means that the
 * rules also need the lettering font to be ready.
 */
import {BadgeType} from '#/data/Enumerations/rewards';
import type {BadgeResourceItem} from '#/data/types/badges';
import {badge, balloons, enamel, flyingCoins, notEarned, shoppingBag, streak, withStars} from '../../art/badges';
import {put, trophy} from '../../art/items';
import {C} from '../../art/kit';
import {crown, type Metal, metals} from '../../art/medals';
import {monthMotifs} from '../../art/monthMotifs';
import type {Picture} from '../../art/render';
import type {ByLanguage} from '../../questions/types';
import type {Item} from './Item';

/** How a badge is earned. The server counts. */
export type BadgeRule = {
  id: number;
  name: ByLanguage;
  /**
   * In the table, `month` is set only for 'monthDays', and `until` only for 'seasonalPlays' and
   * 'childrensDays'.
   */
  counts: 'monthDays' | 'daysInARow' | 'unitTests' | 'tournamentsWon' | 'purchases' | 'seasonalPlays' | 'childrensDays';
  /** The count that earns it. */
  cap: number;
  /** The month whose days count. */
  month?: number;
  /** Of an activity: its last day in each year, "MM-DD". */
  until?: string;
};

/** A badge's id is its series' `group` × 100 + its place in the series, from 1. */
type Series = {group: number; type: BadgeType; name: ByLanguage; badges: Badge[]};
/**
 * Has no id of its own, because the id follows from the place in the series.
 */
type Badge = Omit<BadgeRule, 'id'> & {condition: ByLanguage; picture: Picture; isLate?: boolean};

/** Number of check-ins at which the gift tower gives the badge. */
const MONTH_DAYS = 20;
const monthNames = 'January February March April May June July August September October November December'.split(' ');

/**
 * The month comes from the position, so `monthMotifs` has to run from January on. The motif at
 * index 4 becomes month 5 with the condition "Check in on 20 days in May".
 */
const monthBadge = ({name, colour, drawing}: (typeof monthMotifs)[number], i: number): Badge => ({
  name,
  counts: 'monthDays',
  cap: MONTH_DAYS,
  month: i + 1,
  condition: {zh: `${i + 1}月打卡${MONTH_DAYS}天`, en: `Check in on ${MONTH_DAYS} days in ${monthNames[i]}`},
  picture: badge(enamel(colour), C.red, [put(0, 0, drawing, 1.05)]),
});

/**
 * `days` feeds the cap, the name, the condition and the drawing, so the text cannot drift from the
 * count: 7 gives a cap of 7 and "Check in 7 days in a row".
 */
const streakBadge = (days: number, metal: Metal): Badge => ({
  name: {zh: `坚持${days}天`, en: `${days} days`},
  counts: 'daysInARow',
  cap: days,
  condition: {zh: `连续打卡${days}天`, en: `Check in ${days} days in a row`},
  picture: badge(metal, C.violet, streak(days)),
});

/**
 * English needs its own wording for a single test, while the Chinese sentence fits any number.
 * `stars` affects only the picture.
 */
const testBadge = (cap: number, stars: number, metal: Metal, name: ByLanguage): Badge => ({
  name,
  counts: 'unitTests',
  cap,
  condition: {
    zh: `完成${cap}个单元的算力测试`,
    en: cap === 1 ? 'Finish a unit test' : `Finish ${cap} unit tests`,
  },
  picture: badge(metal, C.red, withStars(trophy, stars)),
});

/** A function, since lettering needs the font that the build makes first. */
const table = (): Series[] => [
  {
    group: 1,
    type: BadgeType.Achievement,
    name: {zh: '坚持', en: 'Keep going'},
    badges: [
      streakBadge(3, metals.B),
      streakBadge(7, metals.A),
      streakBadge(14, metals['A+']),
      streakBadge(30, enamel(C.teal)),
      streakBadge(60, enamel(C.sky)),
      streakBadge(100, enamel(C.pink)),
      streakBadge(200, enamel(C.violet)),
    ],
  },
  {
    group: 2,
    type: BadgeType.Achievement,
    name: {zh: '算力', en: 'Number power'},
    badges: [
      testBadge(1, 1, metals.C, {zh: '算力新星', en: 'Number star'}),
      testBadge(5, 2, metals.done, {zh: '算力能手', en: 'Number pro'}),
      testBadge(10, 3, metals.A, {zh: '算力高手', en: 'Number ace'}),
      testBadge(20, 4, enamel(C.pink), {zh: '算力大王', en: 'Number hero'}),
    ],
  },
  {
    group: 3,
    type: BadgeType.Best,
    name: {zh: '最佳', en: 'Champion'},
    badges: [
      {
        name: {zh: '挑战冠军', en: 'Champion'},
        counts: 'tournamentsWon',
        cap: 1,
        condition: {zh: '在挑战赛中获得第一名', en: 'Come first in a tournament'},
        picture: badge(metals.done, C.red, [put(0, 30, crown, 1.1)]),
        isLate: true,
      },
    ],
  },
  {
    group: 4,
    type: BadgeType.Once,
    name: {zh: '第一次', en: 'Firsts'},
    badges: [
      {
        name: {zh: '第一次购物', en: 'First purchase'},
        counts: 'purchases',
        cap: 1,
        condition: {zh: '第一次给小兔买东西', en: 'Buy something for Pipo'},
        picture: badge(enamel(C.amber), C.teal, shoppingBag),
      },
    ],
  },
  {
    group: 5,
    type: BadgeType.Activity,
    name: {zh: '赛季活动', en: 'Seasons'},
    badges: [
      {
        name: {zh: '金币达人', en: 'Coin catcher'},
        counts: 'seasonalPlays',
        cap: 1,
        until: '12-31',
        condition: {zh: '参加一次金币挑战', en: 'Play the coin challenge'},
        picture: badge(enamel('#e8443a'), C.amber, flyingCoins),
      },
    ],
  },
  {
    group: 6,
    type: BadgeType.SpecialActivity,
    name: {zh: '节日活动', en: 'Holidays'},
    badges: [
      {
        name: {zh: '六一快乐', en: 'Children’s Day'},
        counts: 'childrensDays',
        cap: 1,
        until: '06-01',
        condition: {zh: '在六一儿童节打卡', en: 'Check in on 1 June, Children’s Day'},
        picture: badge(enamel(C.green), C.pink, balloons),
      },
    ],
  },
  {
    // The badge pages find this series by its number, and show it in the order of the months.
    group: 9,
    type: BadgeType.Achievement,
    name: {zh: '月度勋章', en: 'Monthly badges'},
    badges: monthMotifs.map(monthBadge),
  },
];

/**
 * The 7-day streak is at index 1 of group 1 and gets 1 × 100 + 1 + 1 = 102; the badge for May gets
 * 905. Inserting or moving a badge renumbers those after it, so a new one belongs at the end of
 * its series. Beyond 100 badges a series would run into the next group: the 101st of group 1 would
 * be 201.
 */
const idOf = ({group}: Series, i: number) => group * 100 + i + 1;

/**
 * Joins what the series shares with what is the badge's own. The id also names the two pictures,
 * such as 102.png and 102_off.png, so a changed id renames the files as well.
 */
function toItem({type, group, name}: Series, {condition, picture, isLate}: Badge, id: number): Item {
  return {
    id,
    isLate,
    pictures: {[`${id}.png`]: picture, [`${id}_off.png`]: notEarned(picture)},
    // The icons are a pair in fixed order, first the one not yet earned, then the earned one. The
    // names passed to `refer` must be keys of `pictures`.
    describe: (refer, language): BadgeResourceItem => ({
      badge_id: id,
      badge_type: type,
      badge_group_id: group,
      badge_series_name: name[language],
      badge_obtain_condition: condition[language],
      resources: {badge_icon: [refer(`${id}_off.png`), refer(`${id}.png`)]},
    }),
  };
}

export const badges = () =>
  table().flatMap(series => series.badges.map((each, i) => toItem(series, each, idOf(series, i))));

/**
 * Leaves out the condition, the picture and the type of the series. `month` and `until` are
 * undefined for badges that do not set them.
 */
export const badgeRules = () =>
  table().flatMap(series =>
    series.badges.map(({name, counts, cap, month, until}, i): BadgeRule => ({
      id: idOf(series, i),
      name,
      counts,
      cap,
      month,
      until,
    })),
  );
