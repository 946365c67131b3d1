import {data, nothing, result} from './request';

interface Lecture {
  text: string;
  is_view: boolean;
  is_favorite: boolean;
}
/** Formulas of one topic. */
export interface LectureTopic {
  topic: string;
  texts: Lecture[];
}

/** Formulas that the server explains. */
export const lectures = {
  getLectures: (grade: string, category: string) =>
    data<{lecture: LectureTopic[]}>(
      `query Lecture($grade: String!, $category: String!) {
        lecture(grade: $grade, category: $category) {topic texts {text is_view is_favorite}}
      }`,
      {grade, category},
    ),

  getFavoriteLectures: () =>
    data<{favorite_lecture: {text_list: string[]}}>('query Lecture {favorite_lecture {text_list}}'),

  toggleFavoriteLecture: (text: string) =>
    result<{toggleFavoriteLecture: {is_favorite: boolean | null}}>(
      'mutation Lecture($text: String!) {toggleFavoriteLecture(text: $text) {is_favorite}}',
      {text},
    ),

  setViewLecture: (text: string) =>
    nothing('mutation Lecture($text: String!) {setViewLecture(text: $text) {status}}', {text}),
};
