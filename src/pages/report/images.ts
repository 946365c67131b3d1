import {pictures} from '#/resource/generated';

export const images = {
  a_plus: pictures.report_a_plus,
  a: pictures.report_a,
  b_plus: pictures.report_b_plus,
  b: pictures.report_b,
  b_minus: pictures.report_b_minus,
  c: pictures.report_c,
  rabbit: pictures.rabbit_empty,
  rabbit_reading: pictures.report_rabbit_reading,
  tab_1: pictures.report_tab_1,
  tab_2: pictures.report_tab_2,
  tab_3: pictures.report_tab_3,
  desk: pictures.report_desk,
};
