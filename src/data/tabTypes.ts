import type {ValueOf} from '../common/ValueOf';

/** The tabs that a tab configuration may name. Each is the name of its route too. */
export const TabType = {
  Home: 'Home',
  HomeV720: 'HomeV720',
  Course: 'Course',
  GameList: 'GameList',
  ChallengeFirst: 'ChallengeFirst',
  Catalog: 'Catalog',
  Growing: 'Growing',
  MyTab: 'MyTab',
  Explore: 'Explore',
  ChallengeListPage: 'ChallengeListPage',
  Discover: 'Discover',
  SpecializedPractice: 'SpecializedPractice',
} as const;
export type TabType = ValueOf<typeof TabType>;
