import {createNavigationContainerRef} from '@react-navigation/native';
import {getVersion} from 'react-native-device-info';
import {GRADE_MAP} from './Constants';
import {ProblemSetEntry} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {SignUpData} from '#/data/types/dailies';
import type {Language} from '#/resource/Strings';

/** Values that are set while the app runs, often by one screen for another. */
interface Later {
  isAtUK?: boolean;
  /** Null when the list has to be refetched. */
  challengeList?: ChallengeInfo[] | null;
  /** When the list was fetched, in seconds of the device's clock. */
  requestChallengeTimestamp?: number;
  signUpData?: SignUpData;
  preScreen?: string;
  previousRouteName?: string;
  gradePageEntry?: 'Catalog' | 'intelligent-explanation' | '';
  canShowChooseChapter?: boolean;
  finishedV7AppGuide?: boolean;
  isFromRecommendSection?: boolean;
  isShowingRestorePopup?: boolean;
  isShowingVideoRegisterPop?: boolean;
  /** The parent gate was passed in this run. */
  isVerify?: boolean;
}

const first = {
  lang: 'zh-cn' as Language,
  appVersion: getVersion(),
  /** The device's language tag; `lang` and `shortLang` are the build's language. */
  interfaceLanguage: 'zh-cn',
  shortLang: 'zh' as 'zh' | 'en',
  problemSetEntry: ProblemSetEntry.FunPractice as ProblemSetEntry,
  finishSyncActInfo: false,
  isGradeExceriseReady: true,
  selectNoviceGradeIndex: 0,
  /** Name of the innermost route, like `routeName`. */
  currentScreen: '',
  networkState: {isConnected: true, type: 'wifi'},
  callbackList: {} as {dressPageRegister?: () => void},
  unLockAllPractice: false,
  routeName: '',
  downloadChannel: '',
  isIDFAReady: false,
  isHomePageReady: false,
  isIMEIReady: false,
  isOAIDReady: false,
  startMiniCourseFromWhichSection: 0,
  defaultChildGrade: GRADE_MAP[0]!,
  navigator: createNavigationContainerRef<RouteParams>(),
  isMainGameReady: false,
};

/**
 * Global state of this run, readable and writable everywhere. Texts from the server can insert any field by its name.
 */
export const GLOBAL: typeof first & Later = first;
