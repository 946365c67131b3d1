import {GRADE_MAP} from '#/common/Constants';
import {STORE_NOVICE_QUESTIONS} from '#/common/StorageKeys';
import type {GradeQuestion} from '#/data/types/account';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {shuffleArray} from '#/utils/Utils';
import {isOlderForm, usableQuestions, withSource} from './forms';
import {BeginnerQuestionsManager} from '.';

/** Grade id of preschool. Its kids are asked for their year instead of their knowledge. */
const PRESCHOOL = 11;

/**
 * Converts a list to the form of the older question pages: the grade question, then one question whose options depend
 * on the grade. A list in this form is only copied. Returns undefined for a list that these pages can't show.
 */
function toOlderForm(list: unknown): GradeQuestion[] | undefined {
  if (isOlderForm(list)) return [...list];
  if (!Array.isArray(list)) return undefined;
  const [, grade, years, knowledge] = usableQuestions(withSource(list));
  if (!grade || !years || !knowledge) return undefined;
  const texts = knowledge.options.map(options => options.map(({option}) => option));
  const byGrade = GRADE_MAP.map((id, place): [number, string[]] => {
    const own = texts[place] ?? [];
    return [id, own.length === 0 && id === PRESCHOOL ? years.options : own];
  });
  const grade_options = Object.fromEntries(byGrade.filter(([, options]) => options.length > 0));
  return [grade, {...knowledge, options: texts.find(options => options.length > 0) ?? years.options, grade_options}];
}

const store = (questions: GradeQuestion[]) => DataDB.setUserItemObj(STORE_NOVICE_QUESTIONS, questions);

/** Returns undefined after a failure; the pages then keep the questions that they have. */
async function orWarn(load: () => Promise<GradeQuestion[] | undefined>) {
  try {
    return await load();
  } catch (error) {
    console.warn('获取新手问卷发生错误：', (error as Error).message);
    return undefined;
  }
}

/** Reads the list from the device: the stored one, else the one that ships with the app. */
export const readOlderQuestions = () =>
  orWarn(async () => {
    const stored = DataDB.getUserItemList(STORE_NOVICE_QUESTIONS);
    if (isOlderForm(stored)) return stored;
    const shipped = toOlderForm(await BeginnerQuestionsManager.getInstance().readShipped());
    if (shipped) store(shipped);
    return shipped;
  });

/**
 * Fetches the list and stores it for the current kid, with all options shuffled except the grades. `isWanted` is called
 * when the reply is there.
 */
export const fetchOlderQuestions = (isWanted = () => true) =>
  orWarn(async () => {
    const isSameUser = DataDB.userStamp();
    const {data} = await FunService.getInstance().getBeginnerQuestions();
    const questions = toOlderForm(data);
    if (!questions || !isSameUser() || !isWanted()) return undefined;
    questions.forEach(({options, grade_options}, place) => {
      if (place > 0) shuffleArray(options);
      Object.values(grade_options ?? {}).forEach(shuffleArray);
    });
    store(questions);
    return questions;
  });
