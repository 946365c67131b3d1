import {settings} from '../../common/settings';

export {
  APP_NAME_EN,
  APP_NAME_ZH,
  CDN_OPTIONS,
  LOG_APP_NAME,
  PRIVACY_URL_CN,
  PRIVACY_URL_EN,
  TEARMS_OF_SERVICE_URL_CN,
  TEARMS_OF_SERVICE_URL_EN,
} from '../../common/constants';
export * from './StorageKeys';

/** Links that begin with it open the app. */
export const APP_SCHEME = 'zavazedev';

// ───── Grades ─────

/** Grade ids by position in the grade picker. The English build writes `GRADE_MAP_EN` into it when the app starts. */
export const GRADE_MAP = [11, 21, 31, 41, 51];
export const GRADE_MAP_EN: readonly number[] = [10, 11, 21, 31, 41, 51, 61];

/** Grade id + "_" + semester; for each, a file of recommendations ships with the app. */
export const GRADE_SEM_MAP_ZH = ['11_0', '11_1', '21_0', '21_1', '31_0', '31_1', '41_0', '41_1', '51_0'] as const;
export const GRADE_SEM_MAP_EN = ['10_0', '11_0', '21_0', '31_0', '41_0', '51_0', '61_0'] as const;

// ───── Limits, durations, sizes ─────

/** Most log entries in one upload. */
export const LIMIT_LOG_MAX_COUNT = 100;
/** Seconds that the app stays locked once the day's time is used up. */
export const LIMIT_DURATION = 300;
/** How long a toast is shown by default, in ms. */
export const TOAST_DEFAULT_DELAY = 1500;
/** Duration of a toast's fade-in, and of its fade-out, in ms. */
export const TOAST_LINEARTIME = 250;
/** Minimum time that the logo is shown when the app starts, in ms. */
export const LOGO_ANIM_TIMEOUT_LONG = 4000;
/** In design units. */
export const TABBAR_HEIGHT = 53;

/** The options for the daily time limit: text key and minutes. `undefined` means no limit. */
export const TIME_LIMIT_OPTIONS = [
  {label: 'person_unlimited_duration', value: undefined},
  {label: 'person_duration15', value: 15},
  {label: 'person_duration20', value: 20},
  {label: 'person_duration25', value: 25},
  {label: 'person_duration30', value: 30},
  {label: 'person_duration35', value: 35},
  {label: 'person_duration40', value: 40},
  {label: 'person_duration60', value: 60},
] as const;

export const FONTS_NAME = {fzy4jw: 'FZCuYuan-M03S-RN', balloon: 'Balloon', hanSans: 'HanSans'} as const;

export const USER_PERMISSION_KEY = {NOTIFICATION: 'notification'} as const;

// ───── Outfits and furniture ─────

/** Which pictures of the rabbit's animations an outfit replaces, by body part + `suffix`. */
export const DRESS_UP: {suffix: string; [slot: string]: string | string[]} = {
  1000: ['cloth00_body.png', 'cloth00_L.png', 'cloth00_R.png'],
  2000: 'cap00.png',
  3000: ['earphone00_L.png', 'earphone00_R.png'],
  4000: 'glass00.png',
  5000: ['shoe00_L.png', 'shoe00_R.png'],
  6000: 'handpiece00.png',
  7000: 'shoulder_bag00.png',
  suffix: '000',
};
/**
 * The rabbit's default outfit. Names of head pictures contain the first five parts, and further parts only if they are
 * worn.
 */
export const DRESS_UP_ID_LIST: readonly number[] = [1000, 2000, 3000, 4000, 5000, 6000, 7000];
/** A furniture tab's key is 10 + furniture type, then `suffix`. */
export const FURNITURE = {suffix: '000'} as const;

// ───── Addresses ─────

/** These two are folders on the CDN. */
export const HEAD_IMG_BASE_URL = 'zubrix/headimgurl/';
export const GAME_IMG_PATH = 'zubrix/images/';

export const CONTACT_US_URL = settings.contact;
export const FEEDBACK_URL = settings.feedback;
export const SENSOR_SHARE_URL_APP_STORE = settings.appStore;
/** Has a query already: callers append "&name=value". */
export const SENSOR_SHARE_URL_CUSTOME = settings.share;

// ───── Files shipped with the app ─────

export const LOCAL_ASSETS_PATH = 'local_assets/';
export const LOCAL_CONFIG_ASSETS_PATH = 'local_assets/config/';
/** Downloadable files, named by their md5. */
export const LOCAL_RESOURCE_PATH = 'local_assets/resources/';
/** Shipped copies of files that downloads put into the documents folder. */
export const RESOURCE_IN_WRITABLEPATH_PATH = 'local_assets/resources_in_writablepath/';
export const RESOURCES_PACK_IN_WRITABLEPATH = 'local_assets/resources_in_writablepath/ResourcePack/';

// ───── Folders in the app's documents folder ─────

/** Packages of the game engine, in one folder per game key. */
export const COCOS_PACKAGE_PATH = 'UpdateAssets/subpackages/';
export const SUBGAME_UPDATEASSETS_PATH = COCOS_PACKAGE_PATH;
export const SUBGAME_PACK_PATH = 'SubGamePath/';
export const LOTTIE_RESOURCE_PATH = 'lottie_resource/';
export const PROBLEM_SET_PACK_NAME = 'ProblemSetPack';
export const PROBLEMSET_PACK_PATH = 'ProblemSetPack/';
export const PROBLEMSET_PACK_PATH_TEMP = 'ProblemSetPackTEMP/';
/** Newest data resources. */
export const LATEST_RES_FOLDER_NAME = 'latest';
export const RESOURCE_PACK_PATH = 'ResourcePack/';
export const RESOURCE_PACK_TEMP_PATH = 'ResourcePackTemp/';
/** Unfinished downloads. */
export const RESOURCE_TEMP_PATH = 'ResourceTemp/';
export const HOT_RES_TEMP_PATH = 'HotResTempPath/';
export const LESSON_PACK_PATH = 'LessonPack/';
export const COURSE_PACK_PATH = 'CoursePack/';
export const LOG_PATH = 'tibbo_math/tibbo_math_log/';

/** A level's id is this plus its number; records of older app versions hold the bare number. */
export const LEVEL_ID_BASE = 7000;
/** Levels from this id on are for demonstrations, and their units have no numbers. */
export const FIRST_DEMO_LEVEL = 7900;
