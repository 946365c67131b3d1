import {GRADE_MAP} from '#/common/Constants';
import {STORE_NOVICE_QUESTIONS} from '#/common/StorageKeys';
import type {BeginnerQuestion, GradeQuestion} from '#/data/types/account';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {shuffleArray} from '#/utils/Utils';
import {usableQuestions, withSource} from './forms';

/** Its kids are asked for their year, not for what they know. */
const PRESCHOOL = 11;

/**
 * The older question pages ask for the grade first, and keep what differs by grade as texts in one question. A list that
 * has this form already stays as it is.
 */
function toOlderForm(list: readonly BeginnerQuestion[]): GradeQuestion[] {
  const [, grade, years, knowledge] = usableQuestions(withSource([...list]));
  if (!grade || !years || !knowledge) return [...list] as GradeQuestion[];
  const texts = knowledge.options.map(options => options.map(({option}) => option));
  const byGrade = GRADE_MAP.map((id, place): [number, string[]] => {
    const own = texts[place] ?? [];
    return [id, own.length === 0 && id === PRESCHOOL ? years.options : own];
  });
  const grade_options = Object.fromEntries(byGrade.filter(([, options]) => options.length > 0));
  return [grade, {...knowledge, options: texts.find(options => options.length > 0) ?? years.options, grade_options}];
}

/** Asks the server, and keeps the list for the kid who is in: shuffled, but for the grades. */
export async function fetchOlderQuestions() {
  const isSameUser = DataDB.userStamp();
  const {data} = await FunService.getInstance().getBeginnerQuestions();
  if (!Array.isArray(data) || !data.length || !isSameUser()) return undefined;
  const questions = toOlderForm(data);
  questions.forEach(({options, grade_options}, place) => {
    if (place > 0) shuffleArray(options);
    Object.values(grade_options ?? {}).forEach(shuffleArray);
  });
  DataDB.setUserItemObj(STORE_NOVICE_QUESTIONS, questions);
  return questions;
}
