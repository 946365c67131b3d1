import {pictures as startPictures} from '../../common/generated/pictures';
import {pictures} from './generated';

/** The app's pictures by group and key, each with its size in design units. */
export const Images = {
  GENERAL: {
    LOADING: pictures.loading,
    BACK_ICON: startPictures.icon_back,
    REDDOT: pictures.red_dot,
    RABBIT: pictures.rabbit,
    RABBIT_COMMON: pictures.rabbit_common,
    RABBIT_CRY: pictures.rabbit_cry,
  },
  NOVICE_LAUNCH: {
    GRADE: pictures.novice_grade,
  },
  COMPONENT: {
    CIRCLE_CLOSE: pictures.circle_close,
    PRIVACY_HEADER: pictures.consent_header,
    RABBIT_DISLIKE_VERY: pictures.rabbit_dislike_very,
    RABBIT_DISLIKE: pictures.rabbit_dislike,
    RABBIT_COMMONLY: pictures.rabbit_commonly,
    RABBIT_LIKE: pictures.rabbit_like,
    RABBIT_LIKE_VERY: pictures.rabbit_like_very,
  },
};
