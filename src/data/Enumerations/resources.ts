import type {ValueOf} from '../../common/ValueOf';

// ───── managers/ResManager ─────

/** Data resources of the server. */
export const ResType = {
  fun_practice_press_tree: 'fun_practice_press_tree',
  velkor_press_tree: 'velkor_press_tree',
  tab_order: 'tab_order',
  one_time_config: 'one_time_config',
  dress: 'dress',
  furniture: 'furniture',
  app_current_version: 'app_current_version',
  my_setting: 'my_setting',
  badge: 'badge',
} as const;
export type ResType = ValueOf<typeof ResType>;

// ───── managers/ResourceManager ─────

/** Packs that are put together at each start of a game. Every id up to `skipUnitTest` counts as such a pack. */
export const ResourceId = {skipUnitTest: -1001, wrongProblemTest: -1002, aiRecommend: -1003} as const;
export type ResourceId = ValueOf<typeof ResourceId>;

/** `Others` is the pack of the practice game. */
export const EssentialResource = {Others: 9} as const;
export type EssentialResource = ValueOf<typeof EssentialResource>;

/** Completed from the shipped copies at each start, before all other packs. */
export const ESSENTIAL_PACK_IDS: readonly number[] = [6, EssentialResource.Others];

/** Packs that the app requests by id. Lessons, courses and games name their own. */
export const PackId = {
  courseTree: -1,
  mallTree: -2,
  webKernel64: -3,
  webKernel32: -5,
  checkInPictures: -6,
  levelEvaluation: 1962,
  greetings: 3170,
} as const;
export type PackId = ValueOf<typeof PackId>;

// ───── managers/ResourceInfoListManager ─────

/** In the order in which the lists are loaded. */
export const ResourceInfoListKeyType = {Dress: 'dress', Badge: 'badge', Furniture_New: 'furniture_new'} as const;
export type ResourceInfoListKeyType = ValueOf<typeof ResourceInfoListKeyType>;

// ───── component/PackDownload ─────

export const DownloadStatus = {NoDownload: 0, Downloading: 1, FinishDownload: 2} as const;
export type DownloadStatus = ValueOf<typeof DownloadStatus>;
