import {GRADE_MAP} from '#/common/Constants';
import {SOURCE_QUESTION} from '#/data/sourceQuestion';
import type {BeginnerQuestion, BeginnerQuestions, GradeQuestion} from '#/data/types/account';

type Test = (value: unknown) => boolean;

/** Years of kindergarten, and the number of levels recommended for them. */
export const KINDERGARTEN_YEARS = 3;

const isText: Test = value => typeof value === 'string';
const isRecordOf = (fields: Record<string, Test>) => (value: unknown) =>
  Object.entries(fields).every(([name, test]) => test((value as Record<string, unknown> | null)?.[name]));
const isListOf =
  (test: Test, least = 1, most = Infinity) =>
  (value: unknown) =>
    Array.isArray(value) && value.length >= least && value.length <= most && value.every(test);

/** Adds the question that older lists lack. These begin with the grade. */
export const withSource = (list: BeginnerQuestion[]) =>
  list.some(question => Number(question?.id) === SOURCE_QUESTION.id) ? list : [SOURCE_QUESTION, ...list];

/** Returns the questions by position, with undefined for those that the pages cannot show. */
export function usableQuestions(list: readonly unknown[]) {
  const optionsByPlace = [
    isListOf(isRecordOf({text: isText})),
    // A grade beyond the known ones would have no id.
    isListOf(isText, 1, GRADE_MAP.length),
    isListOf(isText, 1, KINDERGARTEN_YEARS),
    isListOf(isListOf(isRecordOf({option: isText, level_id: Number.isInteger}), 0), 0),
  ];
  return optionsByPlace.map((options, place) =>
    isRecordOf({topic: isText, options})(list[place]) ? list[place] : undefined,
  ) as Partial<BeginnerQuestions>;
}

const isTextIfAny: Test = value => value == null || isText(value);
const hasTexts = isRecordOf({
  topic: isTextIfAny,
  title: isTextIfAny,
  options: isListOf(isText),
  grade_options: value => value == null || Object.values(value).every(isListOf(isText, 0)),
});
/** The form of the older question pages: texts to choose from, and the grades come first. */
export const isOlderForm = (list: unknown): list is GradeQuestion[] =>
  isListOf(hasTexts)(list) && isRecordOf({options: isListOf(isText, 1, GRADE_MAP.length)})((list as unknown[])[0]);
