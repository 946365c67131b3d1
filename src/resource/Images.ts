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
    SING_RABBIT: pictures.sing_rabbit,
    CLOSE_ICON: pictures.close_cross,
    QUESTIONNAIRE_AVATAR: pictures.rating_rabbit,
  },
  VIDEO_EXPLAIN: {
    LIKE_BUBBLE: pictures.like_bubble,
    LIKE_CHECKED: pictures.like_on,
    LIKE_UNCHECKED: pictures.like_off,
    LIGHT_PLAY: pictures.light_play,
    SEEK_THUMB: pictures.seek_thumb,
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
    SELECTED: pictures.rating_selected,
    NOT_SELECT: pictures.rating_not_select,
    GIFT: pictures.survey_gift,
    SHIPPING_REMIND: pictures.shipping_remind,
    NOTIFICATION_SETTINGS_ZH: pictures.notification_settings_zh,
    NOTIFICATION_SETTINGS_EN: pictures.notification_settings_en,
  },
  GET_LESSON: {VIEW_IMG_BOARD: pictures.demo_course_board, CLOSE_ICON: pictures.close_ring},
  PRACTICE_CATEGORY: {POP: pictures.chapter_test_pop},
  SERVICE_ATTENTION: {BOOK_RABBIT: pictures.book_rabbit},
  SIGN: {CLOSE: pictures.close_ring},
  VIDEO: {CRY_RABBIT: pictures.cry_rabbit},
  WARN_POPUP: {
    GRADE_MAKING_RABBIT: pictures.grade_making_rabbit,
    NET_BG: pictures.net_bg,
    NET_BG_HD: pictures.net_bg_hd,
    NET_CLOSE: pictures.close_ring,
    NET_WARN: pictures.net_warn,
  },
};
