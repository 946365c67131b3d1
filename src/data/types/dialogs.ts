import type {UserBadge} from './badges';
import type {AnalyticsProperties} from './navigation';

interface SkipUnit {
  from_course_node_id: number;
  to_course_node_id: number;
  to_unit_test_lesson_id: number;
  index?: number;
}

/** Each dialog page, with its input in `data` and the `result` that its `callback` gets. */
interface Dialogs {
  Welcome: {data: {backgroundViewRef?: number; greetId: number}};
  SpringFestival2025: object;
  Encourage: object;
  /** The result is true when the kid takes the test. */
  SkipUnitWarning: {data: SkipUnit; result: boolean};
  ConfirmParentSkip: {data: SkipUnit; result: boolean};
  FinishCourseTest: {
    data: {
      /** The unit whose test is done; absent after a skip. */
      currentUnitName?: string;
      /** The unit reached by a skip. */
      targetUnitId?: number;
      /** Present when the test completed the level. */
      nextLevelName?: string;
    };
    result: {targetUnitId?: number};
  };
  OverwriteUnitTestWarning: object;
  VolumeWarning: object;
  RecentStudyRule: object;
  CourseTrialReportEntry: {data: {freeTrialLessonIds: number[]}};
  QRCode: {data: {text: string; qrCode: string}};
  LoginWall: object;
  Badge: {data: {badge_item: UserBadge}};
  OfficialAccount: object;
  DiskSpaceWarn: object;
  TourGuideAuxiliary: object;
  MallTourGuideAuxiliary: object;
  NewUserTourGuideAuxiliary: object;
  RateThisApp: object;
}

export type DialogType = keyof Dialogs;

/** What a dialog page takes as props, apart from its `callback`. */
export type DialogData<Type extends DialogType> = Dialogs[Type] extends {data: infer Data} ? Data : object;

type DialogCallback<Type extends DialogType> = Dialogs[Type] extends {result: infer Result}
  ? (result: Result) => void
  : () => void;

/** The props of a dialog page. */
export type DialogProps<Type extends DialogType> = DialogData<Type> & {callback?: DialogCallback<Type>};

interface Opening<Type extends DialogType> {
  type: Type;
  /** Called by the page's confirming action, once the page has closed. */
  callback?: DialogCallback<Type>;
  onClose?: () => void;
  sensorsdataparams?: AnalyticsProperties;
}

/** Opens a dialog page. */
export type DialogParams = {
  [Type in DialogType]: Opening<Type> & (Dialogs[Type] extends {data: infer Data} ? {data: Data} : {data?: undefined});
}[DialogType];
