import {BadgeType} from '#/data/Enumerations/rewards';
import type {BadgeResourceItem} from '#/data/types/badges';
import {badge, notEarned, streak} from '../../art/badges';
import {put, trophy} from '../../art/items';
import {C} from '../../art/kit';
import {crown, type Metal, metals} from '../../art/medals';
import type {Picture} from '../../art/render';
import type {ByLanguage} from '../../questions/types';
import type {Item} from './Item';

/** A badge's id is its series' `group` × 100 + its place in the series, from 1. */
type Series = {group: number; type: BadgeType; name: ByLanguage; badges: Badge[]};
type Badge = {condition: ByLanguage; picture: Picture; isLate?: boolean};

const streakBadge = (days: number, metal: Metal): Badge => ({
  condition: {zh: `连续学习${days}天`, en: `Learn ${days} days in a row`},
  picture: badge(metal, C.violet, streak(days)),
});

/** A function, since lettering needs the font that the build makes first. */
const table = (): Series[] => [
  {
    group: 1,
    type: BadgeType.Achievement,
    name: {zh: '坚持', en: 'Keep going'},
    badges: [streakBadge(3, metals.B), streakBadge(7, metals.A), streakBadge(14, metals['A+'])],
  },
  {
    group: 2,
    type: BadgeType.Achievement,
    name: {zh: '算力', en: 'Number power'},
    badges: [
      {
        condition: {zh: '完成1次算力测试', en: 'Finish a unit test'},
        picture: badge(metals.C, C.red, [put(0, -2, trophy, 2.3)]),
      },
    ],
  },
  {
    group: 3,
    type: BadgeType.Best,
    name: {zh: '最佳', en: 'Champion'},
    badges: [
      {
        condition: {zh: '在挑战赛中获得第一名', en: 'Come first in a tournament'},
        picture: badge(metals.done, C.red, [put(0, 30, crown, 1.1)]),
        isLate: true,
      },
    ],
  },
];

function toItem({group, type, name}: Series, {condition, picture, isLate}: Badge, place: number): Item {
  const id = group * 100 + place;
  return {
    id,
    isLate,
    pictures: {[`${id}.png`]: picture, [`${id}_off.png`]: notEarned(picture)},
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

export const badges = () => table().flatMap(series => series.badges.map((each, i) => toItem(series, each, i + 1)));
