import type {GiftEntry} from '#/data/types/dailies';
import {towerDays} from './towerDays';

export type TowerGift = Omit<GiftEntry, 'isAcquired' | 'isClaimed'>;
type Content = Pick<GiftEntry, 'giftType' | 'giftPart' | 'giftId' | 'giftCount'>;

const MYSTERY_BOX = 15;

// They take turns from month to month, so that few things repeat within a year.
const extras = [2003, 4001, 5002, 3003, 2008, 5006, 4003, 3004, 2011, 5004, 4006, 3006, 2007, 5007, 4005, 3005];
const clothes = [1005, 1002, 1006, 1003, 1009, 1004, 1008, 1001, 1010, 1016, 1014, 1013, 1015];
const surprises = [6001, 7001, 2009, 6002, 7003, 2010, 6003, 7002, 4004, 2005, 5005];
const pieces = [
  18_003, 15_002, 19_001, 14_002, 13_002, 18_002, 14_003, 19_002, 15_003, 16_002, 13_001, 17_002, 12_002, 14_001,
  18_001, 16_003, 19_003, 11_002, 17_003,
];

const coins = (giftCount: number): Content => ({giftType: 'coin', giftPart: 0, giftId: 0, giftCount});
const thing = (giftType: GiftEntry['giftType'], giftId: number, giftPart = 0): Content => ({
  giftType,
  giftPart,
  giftId,
  giftCount: 1,
});
const outfit = (id: number) => thing('dress', id, Math.floor(id / 1000));
const furniture = (id: number) => thing('furniture', id, Math.floor(id / 1000) - 10);
/** The months' badges are one series, in the order of the months. */
const badgeOf = (month: number) => thing('badge', 900 + month);

/** In the order of `towerDays`. */
function contentsOf(year: number, month: number): Content[] {
  const turn = 12 * year + month;
  const next = (list: number[]) => list[turn % list.length]!;
  return [
    coins(50),
    outfit(next(extras)),
    coins(100),
    furniture(next(pieces)),
    outfit(next(surprises)),
    badgeOf(month),
    outfit(next(clothes)),
  ];
}

/** The gifts that a month's check-ins unlock. `month` counts from 1; no two months share an id. */
export const towerGifts = (year: number, month: number): TowerGift[] =>
  contentsOf(year, month).map((content, i) => {
    const day = towerDays[i]!;
    return {
      id: 10_000 * year + 100 * month + day,
      year,
      month,
      day,
      ...content,
      isSsr: day === towerDays.at(-1),
      iconUrl: '',
      isBlindbox: day === MYSTERY_BOX,
    };
  });
