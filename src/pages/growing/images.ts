import {pictures} from '#/resource/generated';

export const images = {
  card5: pictures.growing_card5,
  card6: pictures.growing_card6,
  card7: pictures.growing_card7,
  card8: pictures.growing_card8,
  bg_grid: pictures.growing_bg_grid,
  no_recent_report: pictures.growing_no_recent_report,
};
