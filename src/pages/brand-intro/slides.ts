/*
 * Holds the pictures and texts of the welcome carousel; the first lines must differ, because the
 * page uses them as keys of its dots and to recognise the first slide.
 */
import {pictures} from '#/resource/generated';

/** Three lines of text each. */
export const slides = [
  {
    picture: pictures.brand_intro_1,
    topic_1: 'Award-winning',
    topic_2: ' math learning App',
    topic_3: 'for kids aged 4-10',
  },
  {picture: pictures.brand_intro_2, topic_1: 'Learn through fun courses', topic_2: 'quizzes and games', topic_3: ''},
  {picture: pictures.brand_intro_3, topic_1: 'Excel at arithmetic, logic,', topic_2: 'geometry and more', topic_3: ''},
  {picture: pictures.brand_intro_4, topic_1: 'Join 1,600,000+', topic_2: 'happy parents', topic_3: ''},
];
export type Slide = (typeof slides)[number];
