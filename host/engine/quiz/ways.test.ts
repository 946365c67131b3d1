import {fireEvent} from '@testing-library/dom';
import {chunk} from 'es-toolkit';
import {games} from '../../../content/data/gameTree';
import {makeQuestion, questionOf} from '../../../content/questions/makeQuestion';
import {animals} from '../../../content/questions/makers/counting/animals';
import {skills} from '../../../content/questions/skills';
import {snacks, things} from '../../../content/questions/things';
import type {Play, Question} from '../../../content/questions/types';
import type {Answer, Result} from '../kit/Host';
import {play} from '../play';
import {drawQuestions, wayOf} from './drawQuestions';
import {type Move, movesToSolve} from './testing';

let game: ReturnType<typeof play> | undefined;
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  game?.end();
  jest.useRealTimers();
});

function start(wanted: Play) {
  const log = {answers: [] as Answer[], results: [] as Result[]};
  game = play(document.body, wanted, {
    language: 'en',
    level: 1,
    sound() {},
    explain: async () => {},
    leave() {},
    finished(result, answers) {
      log.results.push(result);
      log.answers.push(...answers);
      return {coins: Promise.resolve(0), hasNext: false};
    },
  });
  return log;
}
const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
function named(name: string, nth = 0) {
  const found = all('.task > :last-child > button').filter(each => each.getAttribute('aria-label') === name)[nth];
  if (!found) throw new Error(`Question ${all('.task')[0]?.dataset.question} has no button "${name}"`);
  return found;
}
const placed = () => all('.spot').map(spot => spot.querySelectorAll('.piece').length);
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const type = (keys: string) => [...keys].forEach(key => fireEvent.keyDown(document.body, {key}));
function tap({name, to, nth}: Move) {
  named(name, nth).click();
  if (all('.waiting').length) all('.rim')[to!]!.click();
}
function find(skill: number, fits: (question: Question) => boolean) {
  return Array.from({length: 200}, (_, seed) => makeQuestion(skill, seed)).find(fits)!;
}
const outcomes = ({answers}: {answers: Answer[]}) => answers.map(({given, right}) => [given, right]);

test.each([undefined, 'place'] as const)('every skill can be played to three stars by taps (wanted: %s)', by => {
  // One question of each way that a skill is answered in.
  const questionsOf = (skill: number) => {
    const drawn = Array.from({length: 20}, (_, seed) => makeQuestion(skill, seed));
    return [...new Map(drawn.map(each => [`${each.by} ${each.board?.supply}`, each])).values()];
  };
  // Several skills share a game, because jsdom takes longer to draw its scenery than to play it.
  const failed = chunk([...skills.keys()], 10).filter(group => {
    const questions = group.flatMap(questionsOf);
    const {results} = start({problems: questions.map(({id}) => id), by});
    for (const question of questions) {
      movesToSolve(question, wayOf(question, by), 'en').forEach(tap);
      pass(1.5);
    }
    pass(1);
    game?.end();
    return results[0]?.star !== 3;
  });
  expect(failed).toEqual([]);
});

test.each([
  ['a reduced fraction', 1221, '4/6', '2/3', true],
  ['one as a fraction', 1221, '1', '9/9', true],
  ['another fraction', 1221, '4/6', '4/12', false],
  ['a denominator of 0', 1221, '1', '0/0', false],
  ['a trailing zero', 1233, '5', '5.0', true],
  ['a lost point', 1233, '0.6', '6', false],
  ['a remainder', 933, '5r2', '5r2', true],
  ['no remainder', 933, '5r2', '5', false],
  ['a digit too many', 1012, '613', '6130', false],
])('keys: %s', (_name, skill, answer, typed, isRight) => {
  const log = start({problems: [find(skill, question => question.answer === answer).id]});
  // Neither a mark without a digit before it, nor a check without an entry, is taken.
  type('./r');
  named('Check').click();
  type(typed);
  pass(10);
  fireEvent.keyDown(document.body, {key: 'Enter'});
  // A second press does not use up the second try.
  named('Check').click();
  expect(all('.settled')).toHaveLength(isRight ? 1 : 0);
  type(answer);
  named('Check').click();
  pass(3);
  expect(outcomes(log)).toEqual([[typed, isRight]]);
});

test('wrong pieces go back while right ones stay, and a second mistake shows the solution', () => {
  const log = start({problems: [611000], by: 'place'});
  expect(questionOf(611000).answer).toBe('12');
  named('1').click();
  named('1').click();
  named('2').click();
  expect(placed()).toEqual([1, 1]);
  pass(1);
  expect(placed()).toEqual([1, 0]);
  named('1').click();
  expect(all('.spot .piece').map(piece => piece.textContent)).toEqual(['1', '2']);
  pass(4);
  expect(outcomes(log)).toEqual([['11', false]]);
});

test('a total counts when the child confirms it, with any combination of pieces, and can be corrected', () => {
  const question = find(731, ({board, answer}) => board?.supply === 'sum' && answer === '7');
  const piece = (value: string) => named(question.options.find(option => option.value === value)!.label!.en);
  const log = start({problems: [question.id]});
  for (let count = 0; count < 8; count++) piece('1').click();
  named('Check').click();
  named('Check').click();
  pass(5);
  expect(placed()).toEqual([8]);
  all('.spot .piece')[0]!.click();
  named('Check').click();
  expect(placed()).toEqual([7]);
  pass(3);
  expect(log.answers).toMatchObject([{given: '8', right: false, retried: true}]);
});

/** Lays the targets 100 px apart at y 100 to 150, since jsdom has no layout. */
function startDragging(problem: number) {
  HTMLElement.prototype.setPointerCapture = () => {};
  const log = start({problems: [problem], by: 'place'});
  for (const [i, spot] of all('.spot').entries()) {
    spot.getBoundingClientRect = () => ({left: 100 * i, right: 100 * i + 50, top: 100, bottom: 150}) as DOMRect;
  }
  return log;
}
const touch = (piece: HTMLElement, pointerId: number) => (event: string, clientX: number, clientY: number) =>
  fireEvent(piece, Object.assign(new MouseEvent(`pointer${event}`, {clientX, clientY}), {pointerId}));
/** Holds a piece over the target with this index. Returns a function that lets go of it. */
function hold(piece: HTMLElement, target: number, pointerId = 1) {
  const finger = touch(piece, pointerId);
  finger('down', 0, 400);
  finger('move', 100 * target + 20, 120);
  return () => finger('up', 100 * target + 20, 120);
}

test('two fingers drag a piece each; a piece dropped beside the targets stays in the tray', () => {
  const log = startDragging(611000);
  const [one, two] = [touch(named('1'), 1), touch(named('2'), 2)];

  one('down', 0, 400);
  one('move', 300, 300);
  one('up', 300, 300);
  fireEvent.click(named('1'), {detail: 1});
  expect(placed()).toEqual([0, 0]);

  one('down', 0, 400);
  two('down', 90, 400);
  one('move', 20, 120);
  two('move', 120, 160);
  expect(all('.ghost')).toHaveLength(2);
  two('up', 120, 160);
  one('up', 20, 120);
  pass(3);
  expect(outcomes(log)).toEqual([['12', true]]);
});

test('a drag ends without effect when another finger replaces the piece or pauses the game', () => {
  startDragging(611000);
  hold(named('2'), 0)();
  hold(all('.spot .piece')[0]!, 1);
  hold(named('1'), 0, 2)();
  expect(all('.ghost, .over')).toEqual([]);

  const letGo = hold(named('2'), 1);
  all('.pause')[0]!.click();
  letGo();
  expect(placed()).toEqual([1, 0]);
});

const threeBoxes = ({board, options}: Question) =>
  board?.supply === 'once' && board.targets.length === 3 && options.length === 3;

test('a piece that there is only one of cannot be dragged out of the tray twice', () => {
  startDragging(find(513, threeBoxes).id);
  const piece = all('.supply .piece')[0]!;
  hold(piece, 0)();
  hold(piece, 1)();
  expect(placed()).toEqual([1, 0, 0]);
});

test('the focus stays in the game when the focused piece is taken back', () => {
  start({problems: [611000], by: 'place'});
  named('1').click();
  all('.spot .piece')[0]!.focus();
  all('.spot .piece')[0]!.click();
  expect(all('.supply .piece')).toContain(document.activeElement);
});

test('Enter on a focused key presses that key and does not confirm', () => {
  start({problems: [find(1012, ({answer}) => answer.length > 1).id]});
  type('0');
  fireEvent.keyDown(named('5'), {key: 'Enter'});
  expect(all('.field.wrong')).toEqual([]);
});

test('a two-digit mistake for a one-digit answer uses one try, not both', () => {
  const log = start({problems: [find(412, ({answer}) => answer === '9').id]});
  type('10');
  expect(all('.settled')).toEqual([]);
  pass(1);
  type('9');
  pass(3);
  expect(log.answers).toMatchObject([{given: '1', retried: true}]);
});

test.each([undefined, 'place'] as const)('a round repeats no sum while the skill has others (wanted: %s)', by => {
  // "Make a ten" has the eight sums from 9+2 to 9+9, each with many pictures.
  const texts = drawQuestions({skills: [611], n: 12, hard: 0.5, by}).map(({text}) => text);
  const different = new Set(texts).size;
  expect(different).toBeGreaterThanOrEqual(6);
  expect(new Set(texts.slice(0, different)).size).toBe(different);
});

test.each([
  ['counting to five', [111, 112, 113]],
  ['counting to ten', [211, 212, 213]],
  ['patterns', [251, 252, 253]],
  ['number bonds', [311, 312, 313]],
  ['sums past ten', [611, 612, 613]],
  ['long division', [1311, 1312, 1313]],
])('a round of moving pieces varies its questions and takes few moves: %s', (_name, taught) => {
  const names = [...things, ...snacks, ...animals].flatMap(({one, many}) => [many.en, one.en]);
  const formOf = ({ask}: Question) => ask.en.replace(new RegExp(`\\d+|${names.join('|')}`, 'gi'), '');
  const rounds = Array.from({length: 5}, () => drawQuestions({skills: taught, n: 10, hard: 0.5, by: 'place'}));
  // No four lines in a row are equal.
  for (const round of rounds) expect(round.map(formOf).join('\n')).not.toMatch(/^(.+)(\n\1){3}$/m);
  expect(rounds.flat().flatMap(question => movesToSolve(question, 'place', 'en')).length).toBeLessThan(300);
});

test.each(games.flatMap(({key, modes}) => modes.filter(({play: {lives}}) => lives).map(mode => ({key, ...mode}))))(
  'endless $key repeats no question',
  ({play: wanted}) => {
    const ids = drawQuestions(wanted).map(({id}) => id);
    expect(new Set(ids).size).toBe(ids.length);
  },
);
