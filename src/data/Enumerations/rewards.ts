import {twoWay} from '../../common/twoWay';
import type {ValueOf} from '../../common/ValueOf';

// ───── managers/DressUpManager ─────

/** An outfit's id is its part × 1000 and a number. */
export const DressPart = {
  cloth: 1,
  cap: 2,
  earphone: 3,
  glass: 4,
  shoe: 5,
  handpiece: 6,
  shoulder_bag: 7,
} as const;
export type DressPart = ValueOf<typeof DressPart>;

// ───── pages/dress_up/Store ─────

export const PageType = {Furniture: 'Furniture', Outfits: 'Outfits'} as const;
export type PageType = ValueOf<typeof PageType>;

/** Used in place of a furniture type for "none". */
export const SubFurnitureType = {blank: -1} as const;
export type SubFurnitureType = ValueOf<typeof SubFurnitureType>;

/** Keys of the tabs: 10 + furniture type, then "000". */
export const FURNITURE_TAB_ORDER: readonly string[] = [
  '11000',
  '12000',
  '13000',
  '14000',
  '15000',
  '16000',
  '17000',
  '18000',
  '19000',
];
/** Furniture types from the back of the room to the front. */
export const FURNITURE_TYPE_DISPLAY_ORDER: readonly number[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

// ───── managers/BadgeManager ─────

export const BadgeType = twoWay({Once: 0, Achievement: 1, Best: 2, Unname: 3, Activity: 4, SpecialActivity: 5});
export type BadgeType = ValueOf<typeof BadgeType> & number;

export const BadgeAcquirable = twoWay({No: 0, Yes: 1, Limit: 2});
export type BadgeAcquirable = ValueOf<typeof BadgeAcquirable> & number;

export const BadgeClaim = twoWay({Unclaim: 0, Claimed: 1});
export type BadgeClaim = ValueOf<typeof BadgeClaim> & number;

export const BadgeExpired = twoWay({Unexpired: 0, Expired: 1});
export type BadgeExpired = ValueOf<typeof BadgeExpired> & number;

// ───── pages/spring-festival-challenge ─────

export const SeasonalChallengeStatus = {running: 1, claiming: 2, closed: 3} as const;
export type SeasonalChallengeStatus = ValueOf<typeof SeasonalChallengeStatus>;

export const AchievementStatus = {NotAchieved: 0, achieve: 1, rewarded: 2} as const;
export type AchievementStatus = ValueOf<typeof AchievementStatus>;

/** State of the prize for the final rank. */
export const RankRewardStatus = {notReward: 0, reward: 1, rewarded: 2} as const;
export type RankRewardStatus = ValueOf<typeof RankRewardStatus>;

export const SignInStatus = {notSigned: 0, Signed: 1} as const;
export type SignInStatus = ValueOf<typeof SignInStatus>;

/** The last one is a building set that is sent by post. */
export const RewardInfoType = {dress: 'dress', coin: 'coin', zometool: 'zometool'} as const;
export type RewardInfoType = ValueOf<typeof RewardInfoType>;
