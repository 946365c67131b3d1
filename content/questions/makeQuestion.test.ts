import {inLanguage, svg} from '../art/kit';
import {isSameAnswer} from './answers';
import {readBoard, solveBoard} from './board';
import {makeQuestion, questionOf} from './makeQuestion';
import {courses, levels, skills} from './skills';
import type {Question} from './types';

const SEEDS = Number(process.env.SEEDS ?? 20);
const asked = [...skills.values()];

test('reads the whole curriculum, including names with fractions', () => {
  const units = levels.flatMap(level => level.units);
  expect([levels.length, units.length, skills.size]).toEqual([15, 54, 160 + courses.length * 3]);
  expect(skills.get(1211)).toMatchObject({
    name: {zh: '认识1/2和1/3', en: 'Meet 1/2 and 1/3'},
    maker: 'part',
    argument: '1',
  });
  expect(skills.get(611)).toMatchObject({name: {zh: '凑十法', en: 'Make a ten'}, maker: '=', argument: '9+a;c'});
});

function expectSoundBoard(question: Question) {
  const {board, options, answer} = question;
  const solved = solveBoard(question);
  expect(readBoard(board!.supply, solved)).toBe(answer);
  expect(solved).toHaveLength(board!.targets.length);
  expect(solved.flat().length).toBeGreaterThan(0);
  expect(options.map(({value}) => value)).toEqual(expect.arrayContaining(solved.flat()));
  expect(board!.supply !== 'once' || new Set(solved.flat()).size === solved.flat().length).toBe(true);
  for (const [i, {x, y, w, h, holds = 1}] of board!.targets.entries()) {
    expect(solved[i]!.length).toBeLessThanOrEqual(holds);
    expect(Math.min(x, y, 320 - x - w, 200 - y - h)).toBeGreaterThanOrEqual(0);
  }
}

function expectSound(question: Question) {
  const {ask, text, show, by, answer, options, keys, board} = question;
  expect(JSON.stringify(question)).not.toMatch(/undefined|NaN|null|Infinity/);
  const english = [ask.en, text, ...options.map(({label}) => label?.en), question.unit?.en];
  const drawn = inLanguage([...show, ...options.flatMap(option => option.show ?? [])], 'en').map(svg);
  expect([...english, ...drawn].join()).not.toMatch(/[\u4e00-\u9fff¥￥]/);
  expect(ask.zh).toMatch(/[\u4e00-\u9fff]/);

  expect(new Set(options.map(({value}) => value)).size).toBe(options.length);
  const faces = options.map(({value, label, show: picture}) => JSON.stringify(picture ?? label ?? value));
  expect(new Set(faces).size).toBe(options.length);
  expect(Boolean(board)).toBe(by === 'place');
  expect(options.length).toBeLessThanOrEqual(board ? 6 : 4);
  if (board) {
    expectSoundBoard(question);
    return;
  }
  expect(options.length).toBeGreaterThanOrEqual(2);
  expect(options.filter(({value}) => isSameAnswer(value, answer)).map(({value}) => value)).toEqual([answer]);
  const typable = {none: /^\d+$/, decimal: /^\d+(\.\d+)?$/, fraction: /^\d+(\/\d+)?$/, remainder: /^\d+r\d+$/};
  expect(answer).toMatch(by === 'keys' ? typable[keys ?? 'none'] : /./);
}

test.each(asked.map(skill => [`${skill.code} @${skill.maker} ${skill.argument}`, skill.code]))(
  '%s: different questions, each with exactly one right answer',
  (_name, code) => {
    for (const hard of [0, 0.5, 1]) {
      const set = Array.from({length: 8}, (_, seed) => makeQuestion(code, seed, hard));
      const looks = set.map(({ask, text, show, options}) =>
        JSON.stringify([ask, text, show, options.map(({show: drawn, value}) => drawn ?? value)]),
      );
      expect(new Set(looks).size).toBe(8);
      expect(new Set(set.map(({answer}) => answer)).size).toBeGreaterThan(1);
    }
    for (let seed = 0; seed < 2 * SEEDS; seed++) expectSound(makeQuestion(code, seed));
  },
);

test('an id always gives the same question', () => {
  const played = makeQuestion(211, 5, 0.7);
  expect(questionOf(played.id)).toEqual(played);
  // Reports and wrong-problem books store these ids, so a change to a maker changes what they show.
  expect(questionOf(211027)).toMatchObject({
    ask: {en: 'How many butterflies are there?'},
    answer: '7',
    options: [{value: '5'}, {value: '6'}, {value: '7'}],
  });
});
