import {fireEvent, screen, within} from '@testing-library/dom';
import {questionOf} from '../../content/questions/makeQuestion';
import type {Answer, Result} from './kit/Host';
import {play} from './play';

const problems = [111001, 111002, 111003];

function start() {
  const log = {sounds: [] as string[], answers: [] as Answer[], results: [] as Result[], left: [] as string[]};
  const game = play(
    document.body,
    {problems},
    {
      language: 'en',
      level: 1001,
      sound: name => log.sounds.push(name),
      finished(result, answers) {
        log.results.push(result);
        log.answers.push(...answers);
        return {coins: Promise.resolve(20), hasNext: true};
      },
      leave: to => log.left.push(to),
    },
  );
  return {game, log};
}
const press = (name: string) => screen.getByRole('button', {name}).click();
const inSheet = (name: string) => within(screen.getByRole('dialog')).getByRole('button', {name}).click();
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const right = (question: number) => press(questionOf(problems[question]!).answer);
function wrong(question: number) {
  const {answer, options} = questionOf(problems[question]!);
  const left = options!.filter(
    ({value}) => value !== answer && !screen.getByRole<HTMLButtonElement>('button', {name: value}).disabled,
  );
  press(left[0]!.value);
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a quiz is played to its result, and once more', () => {
  const {game, log} = start();
  pass(2);
  wrong(0);
  pass(1);
  right(0);
  right(0);
  pass(2);

  press('Pause');
  pass(100);
  inSheet('Continue');
  fireEvent.click(screen.getAllByRole('button').at(-1)!, {detail: 2});
  right(1);
  pass(2);

  wrong(2);
  wrong(2);
  pass(5);
  expect(log.answers.map(answer => [answer.question.id, answer.right, answer.seconds])).toEqual([
    [111001, false, 2],
    [111002, true, expect.closeTo(0.6)],
    [111003, false, expect.closeTo(0.6)],
  ]);
  expect(log.results).toEqual([
    expect.objectContaining({star: 1, right: 1, wrong: 2, retry: 2, un_answer: 0, duration: 11}),
  ]);
  expect(log.sounds).toEqual([
    'wrong_01',
    'right_02',
    'click',
    'click',
    'right_01',
    'wrong_01',
    'wrong_02',
    'win',
    'star',
  ]);

  inSheet('Again');
  right(0);
  game.end();
  expect(document.body.childElementCount).toBe(0);
  expect(jest.getTimerCount()).toBe(0);
});

test('whoever leaves early is asked first and gets no stars', () => {
  const {game, log} = start();
  right(0);
  press('Leave');
  pass(10);
  expect(log.results).toEqual([]);
  inSheet('Leave');
  pass(10);
  expect(log.results).toEqual([expect.objectContaining({star: 0, right: 1, un_answer: 2, score: 10})]);
  expect(log.left).toEqual(['back']);
  game.end();
});
