// What a clip shows of a skill: four questions, each with the way of working that suits it.
import {uniqBy} from 'es-toolkit';
import {C} from '../art/kit';
import {easyToHard, formOf} from '../questions/makeQuestion';
import {range} from '../questions/makers/shared/lists';
import {digital} from '../questions/makers/measures/dial';
import {Random} from '../questions/Random';
import type {Skill} from '../questions/skills';
import {counted, type Thing, things} from '../questions/things';
import type {Question} from '../questions/types';
import {reading, passing} from './clock';
import {joining} from './frames';
import {pictured} from './pictured';
import {dealing} from './share';
import {workedSum} from './sums';
import type {Worked} from './Worked';

export const QUESTIONS = 4;
/** Number of questions from which they are chosen. */
const CHOICE = 12;

/** The sum of a story with two numbers. */
function sumInStory({ask, answer}: Question) {
  const [first = 0, second = 0] = (ask.en.match(/\d+/g) ?? []).map(Number);
  const results = {'+': first + second, '-': first - second, '×': first * second};
  const sign = Object.entries(results).find(([, result]) => String(result) === answer)?.[0];
  return sign ? `${first}${sign}${second}=()` : '';
}

const colours = [C.sky, C.orange, C.green, C.pink];

/** Questions of the clip's own, for skills whose working can't be shown with the usual ones. */
const own: Partial<Record<string, (random: Random, argument: string, place: number, thing: Thing) => Worked>> = {
  count(_, argument, place, thing) {
    const most = Number(argument);
    const count = Math.min(Math.max(0, most - QUESTIONS) + place + 1, most);
    return {
      ask: {zh: `数一数，有几${thing.many.zh}？`, en: `How many ${thing.many.en}? Count along!`},
      answer: String(count),
      show: joining(0, thing.draw, [{count, isAdded: true, piece: thing.draw}], true),
    };
  },
  share(random, _, place, thing) {
    const plates = [2, 3, 4, 5][place]!;
    const total = plates * random.whole(2, Math.floor(20 / plates));
    return {
      ask: {
        zh: `${counted(thing, total).zh}平均分给${plates}个朋友，每人几${thing.measure}？`,
        en: `Share ${counted(thing, total).en} between ${plates} friends. How many each?`,
      },
      text: `${total}÷${plates}=()`,
      answer: String(total / plates),
      show: dealing(total, plates, thing.draw),
    };
  },
  clock(random, argument, place) {
    const step = Number(argument);
    // No hour comes twice.
    const hour = 2 * place + random.whole(2, 3);
    const time = 60 * hour + (step === 60 ? 0 : step * random.whole(1, 60 / step - 1));
    return {
      ask: {zh: '现在是什么时间？', en: 'What time is it?'},
      answer: digital(time),
      show: reading(time, colours[place]!),
    };
  },
  span(random, argument, place) {
    const step = Number(argument);
    const start = 60 * random.whole(1, 7);
    const steps = step === 60 ? place + 2 : random.whole(3, 10);
    const end = start + steps * step;
    const [from, to] = [digital(start), digital(end)];
    return {
      ask:
        step === 60
          ? {zh: `从${from}到${to}，过了几小时？`, en: `How many hours from ${from} to ${to}?`}
          : {zh: `从${from}到${to}，过了几分钟？`, en: `How many minutes from ${from} to ${to}?`},
      answer: String(step === 60 ? steps : steps * step),
      show: passing(start, end, step, colours[place]!),
    };
  },
};

function workedQuestion(question: Question, skill: Skill, place: number): Worked {
  const {ask, answer, board, by} = question;
  const text = question.text || (skill.maker === 'word' && by === 'keys' ? sumInStory(question) : '');
  const isWritten = text.includes('()') || (!board && by === 'keys');
  return {
    ...((skill.maker === '=' && workedSum(question, skill, place)) || {ask, show: pictured(question)}),
    ...(text && {text}),
    ...(isWritten && {answer}),
  };
}

const contentOf = ({text, ask, answer}: Question) => text || ask.en + answer;

/** From easy to hard, in as many forms as possible. Questions repeat only if the skill has too few. */
export function lessonOf(skill: Skill): Worked[] {
  const make = own[skill.maker];
  if (make) {
    const random = new Random(skill.code);
    const shown = random.shuffled(things);
    return range(QUESTIONS).map(place => make(random, skill.argument, place, shown[place]!));
  }
  const questions = uniqBy(easyToHard(skill.code, CHOICE), contentOf);
  const start = (place: number) => Math.floor((place * questions.length) / QUESTIONS);
  const shown: Question[] = [];
  for (const place of range(QUESTIONS)) {
    const isNew = (question: Question) => !shown.some(other => formOf(other) === formOf(question));
    shown.push(questions.slice(start(place), start(place + 1)).find(isNew) ?? questions[start(place)]!);
  }
  return shown.map((question, place) => workedQuestion(question, skill, place));
}
