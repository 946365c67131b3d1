import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {RouteName, RouteParams} from '#/data/routes';
import type {ByLessonStatus, CourseNode, LessonNode} from '#/data/types/course';
import {pictures} from '#/resource/generated';
import {getStatusBarHeight, isHdMode, isPad, scaleSize, scaleSize_portrait} from './ScreenUtils';

// The few records of screens that core modules read or write.

export const initialAppRoute = {name: 'Main' as RouteName};
/** The stack starts on the last route name set before its first render. */
export function changeInitialAppRouteName(name: RouteName) {
  initialAppRoute.name = name;
}

/** The open game page, or the last one. The engine's calls turn it and change its parameters. */
export class CocosRotate {
  static viewProps?: NativeStackScreenProps<RouteParams, 'Cocos'>;
}

// ───── Home. Lengths are scaled at each read, since the window is measured after this module has loaded ─────

export const homeItemsOffset = {
  /** `applyHomeLook` sets these two, because they depend on the look of the home. */
  firstItemHeight: 0,
  unitDividerHeight: 0,

  get itemHeight() {
    return scaleSize(88);
  },
  /** Between two lessons. */
  get lessonDividerHeight() {
    return scaleSize(12);
  },
  /** Before a unit's first lesson and after its last. */
  get unitPadding() {
    return scaleSize(20);
  },
  /** Around a calculation lesson. */
  get itemEnhanceMargin() {
    return scaleSize(36);
  },
  /** How far the level bar overlaps the path. */
  get levelBarCrossDistance() {
    return scaleSize(28);
  },
  get levelBarDistanceFromUnit() {
    return scaleSize(12);
  },
  /** From the path's upper edge, which hides behind the level bar, to its first unit. */
  get underBarHeight(): number {
    return currentLevelBarStyle.height - this.levelBarCrossDistance + this.levelBarDistanceFromUnit;
  },
  get bannerHeight() {
    return scaleSize(94);
  },
  get bannerMarginTop() {
    return scaleSize(8);
  },
  /** Height of the header that scrolls away with the path. */
  get headerHeight() {
    return scaleSize_portrait(70) + Math.max(getStatusBarHeight(), 34);
  },
  /** Height of the bar that replaces the header once it has scrolled away. */
  get blurHeaderHeight() {
    return getStatusBarHeight() + scaleSize(56);
  },
};

export const currentLevelBarStyle = {
  get height() {
    return scaleSize(isPad ? 66 : 56);
  },
  get marginTop() {
    return scaleSize_portrait(-1);
  },
  get marginBottom() {
    return scaleSize_portrait(-1);
  },
};

/** Sets the lengths that differ between the looks of the home. The landscape home has no V8 style. */
export function applyHomeLook(isV8: boolean, hasBannerStrip = false) {
  const {lessonDividerHeight, headerHeight, underBarHeight, bannerHeight, bannerMarginTop} = homeItemsOffset;
  const v8Height = headerHeight + (hasBannerStrip ? bannerHeight + bannerMarginTop : 0);
  homeItemsOffset.unitDividerHeight = scaleSize(isV8 ? 50 : 44);
  homeItemsOffset.firstItemHeight = isHdMode() ? lessonDividerHeight : isV8 ? v8Height : underBarHeight;
}

/** Height of the level bar's row that names the unit. */
export const unitNameHeight = () => scaleSize(40);

type Picture = typeof pictures.grade_a;
/** The badge of a finished lesson, and the disc under it. All but "A+" have a single colour and are tinted. */
export const lessonFinishedStatusImageMap: ByLessonStatus<Picture> & {background: Picture} = {
  'A+': pictures.grade_a_plus,
  A: pictures.grade_a,
  'B+': pictures.grade_b_plus,
  B: pictures.grade_b,
  'B-': pictures.grade_b_minus,
  C: pictures.grade_c,
  history_completed: pictures.grade_done,
  background: pictures.grade_background,
};

/** The test that was started from the home and has not been celebrated yet. A skip test has no `lesson`. */
export const homeFinishMark: {unit?: CourseNode; lesson?: LessonNode} = {};

/** The main screen's root view, which is blurred by dialogs above it. */
export const mainUtils = {backgroundViewTag: 0};

export const homeUtils: {
  /** Scrolls the mounted home, portrait or landscape, to its end. */
  scrollToEnd?: () => void;
  /**
   * If set, the greeting puts its own next step here and waits. The setter must call the current value when it is done.
   */
  mainPageEnterFinishedCallback?: () => void;
} = {};
