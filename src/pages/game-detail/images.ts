/*
 * Gives the detail page's views one table of short keys for the generated pictures, so that a
 * picture can be looked up by name, as the frame's corner buttons do.
 */
import {pictures} from '#/resource/generated';

export const images = {
  close: pictures.detail_close,
  share: pictures.detail_share,
  arrow_left: pictures.detail_left,
  arrow_right: pictures.detail_right,
  lock: pictures.detail_lock,
  crown: pictures.detail_crown,
  player_left: pictures.pk_left,
  player_right: pictures.pk_right,
  light: pictures.detail_light,
  hat: pictures.detail_hat,
  tips1: pictures.detail_tip_1,
  tips2: pictures.detail_tip_2,
  tips3: pictures.detail_tip_3,
  tips4: pictures.detail_tip_4,
  tips5: pictures.detail_tip_5,
  tips6: pictures.detail_tip_6,
  tips_split: pictures.detail_tip_line,
};
