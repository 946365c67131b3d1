import {scaleSize_portrait} from '#/common/ScreenUtils';

/** The view that the detail page blurs behind itself. The opener sets its own root view here first. */
export const gameDetailPage = {backgroundViewTag: 0};

/** Timing (ms) and travel of the detail page's views, which scale the travel by their own layout once more. */
export const GameAnimationDetailConfig = {
  defaultDuration: 300,
  get defaultTranslateY() {
    return scaleSize_portrait(17);
  },
  get defaultTranslateX() {
    return scaleSize_portrait(30);
  },
};
