import {fireEvent, screen, within} from '@testing-library/dom';
import {questionOf} from '../../content/questions/makeQuestion';
import type {Play} from '../../content/questions/types';
import type {Answer, Host, Result} from './kit/Host';
import {play} from './play';

const problems = [111001, 111002, 111003];

function start(wanted: Play = {problems}, voice?: Host['voice']) {
  const log = {
    sounds: [] as string[],
    answers: [] as Answer[],
    results: [] as Result[],
    left: [] as string[],
    explained: [] as {id: number; close: () => void}[],
  };
  const game = play(document.body, wanted, {
    language: 'en',
    level: 1001,
    sound: name => log.sounds.push(name),
    voice,
    explain: ({id}) => new Promise(resolve => log.explained.push({id, close: () => resolve(0)})),
    finished(result, answers) {
      log.results.push(result);
      log.answers.push(...answers);
      return {coins: Promise.resolve(20), hasNext: true};
    },
    leave: to => log.left.push(to),
  });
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

test('the game is paused while a question is explained, until the video closes or the child goes on', async () => {
  const {game, log} = start();
  const close = async (video: number) => {
    log.explained[video]!.close();
    await jest.advanceTimersByTimeAsync(0);
  };
  press('Explain');
  pass(100);
  inSheet('Continue');
  press('Pause');
  await close(0);
  inSheet('Continue');

  press('Explain');
  pass(100);
  await close(1);
  expect(screen.queryByRole('dialog')).toBeNull();
  game.playOut(3);
  expect(log.explained.map(({id}) => id)).toEqual([111001, 111001]);
  expect(log.results).toEqual([expect.objectContaining({duration: 0})]);
  game.end();
});

test('a child who leaves early is asked to confirm and gets no stars', () => {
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

const type = (...keys: string[]) => keys.forEach(key => fireEvent.keyDown(document.body, {key}));

test('numbers are answered on keys, pictures still by cards', () => {
  const [ten, picture] = [213001, 213000];
  const {game, log} = start({problems: [ten, ten, ten, picture], by: 'keys'});
  press('1');
  press('Delete');
  // A quick second tap on a key is a digit of its own.
  press('1');
  fireEvent.click(screen.getByRole('button', {name: '1'}), {detail: 2});
  press('1');
  press('0');
  pass(2);

  type('9');
  pass(1);
  type('Backspace', 'x', '1', '0');
  pass(2);

  type('9');
  press('Pause');
  type('1');
  pass(100);
  inSheet('Continue');
  pass(2);
  type('8');
  pass(2);
  expect(screen.getByText('10')).toBeTruthy();
  pass(3);

  press(questionOf(picture).answer);
  pass(3);
  expect(log.answers.map(answer => [answer.given, answer.right, answer.retried])).toEqual([
    ['11', false, true],
    ['10', true, false],
    ['9', false, true],
    [questionOf(picture).answer, true, false],
  ]);
  game.end();
});

test('a race ends when its time is up, however many questions were answered', () => {
  const [one, other] = [213002, 213001];
  const answer = (problem: number) => type(...questionOf(problem).answer);
  const {game, log} = start({problems: [one, other], sec: 10, by: 'keys', goal: [1, 3, 5]});
  for (const problem of [one, other, one]) {
    answer(problem);
    pass(1);
  }
  press('Pause');
  pass(100);
  inSheet('Continue');
  pass(6.9);
  expect(log.results).toEqual([]);
  pass(0.2);
  answer(other);
  pass(2);
  expect(log.results).toEqual([expect.objectContaining({star: 2, right: 3, wrong: 0, un_answer: 0})]);

  inSheet('Again');
  pass(20);
  inSheet('Again');
  answer(one);
  press('Leave');
  inSheet('Leave');
  expect(log.results.slice(1)).toEqual([
    expect.objectContaining({star: 0, questionCount: 0, un_answer: 0}),
    expect.objectContaining({star: 0, right: 1, un_answer: 1}),
  ]);
  game.end();
  expect(jest.getTimerCount()).toBe(0);
});

test('an endless game ends with the third mistake', () => {
  const {game, log} = start({problems, lives: 3});
  right(0);
  pass(2);
  for (const question of [1, 2, 0]) {
    wrong(question);
    right(question);
    pass(3);
  }
  expect(log.results).toEqual([expect.objectContaining({right: 1, wrong: 3, un_answer: 0, score: 10})]);
  game.end();
});

test('a child wins a duel by answering and loses it by waiting', () => {
  const {game, log} = start({problems, n: 3, rival: 4});
  for (const question of [0, 1, 2]) {
    right(question);
    pass(1);
  }
  pass(2);
  inSheet('Again');
  pass(60);
  expect(log.results).toEqual([
    expect.objectContaining({rank: 1, right: 3}),
    expect.objectContaining({rank: 2, right: 0}),
  ]);
  game.end();
});

test('a test ends with its last question or its time, and questions can be skipped', () => {
  const {game, log} = start({problems, n: 3, sec: 20, goal: [1, 2, 3]});
  right(0);
  pass(1);
  expect(screen.getByText('2 / 3')).toBeTruthy();
  expect(screen.queryByRole('button', {name: 'Explain'})).toBeNull();
  press('Skip');
  wrong(2);
  // Nothing is left to lose: the second try can be skipped, too.
  press('Skip');
  pass(2);
  inSheet('Again');
  right(0);
  pass(22);
  expect(log.results).toEqual([
    expect.objectContaining({star: 1, right: 1, un_answer: 0, score: 33}),
    expect.objectContaining({star: 1, right: 1, un_answer: 0, score: 33}),
  ]);
  expect(log.answers.map(({skipped = false}) => skipped)).toEqual([false, true, false, false, true, true]);
  game.end();
  expect(jest.getTimerCount()).toBe(0);
});

test('a listening sum is heard, again after a break, and seen once it is solved', () => {
  const voice = {say: jest.fn(() => new Promise<void>(() => {})), stop: jest.fn()};
  const [one, other] = [421002, 421003];
  const {game} = start({problems: [one, other], sec: 60, by: 'keys', say: true}, voice);
  const sums = [one, other].map(id => questionOf(id).text);
  const seen = () => document.querySelector('.task')!.textContent;
  expect(seen()).not.toMatch(/\d[-−+]/);
  press('Hear it again');
  press('Pause');
  expect(voice.stop).toHaveBeenCalled();
  pass(100);
  inSheet('Continue');
  expect(voice.say.mock.calls.flat()).toEqual([sums[0], sums[0], sums[0]]);

  type(...questionOf(one).answer);
  expect(seen()).toContain(sums[0]!.split('=')[0]!.replace('-', '−'));
  pass(1);
  expect(voice.say).toHaveBeenLastCalledWith(sums[1]);
  game.end();
});

test('a sum that cannot be read out is shown', async () => {
  const voice = {say: () => Promise.reject(new Error('no sound')), stop() {}};
  const {game, log} = start({problems: [421002], by: 'keys', say: true}, voice);
  await jest.advanceTimersByTimeAsync(0);
  expect(document.querySelector('.sum')!.textContent).toMatch(/\d[-−+]\d/);
  type(...questionOf(421002).answer);
  pass(3);
  expect(log.results).toEqual([expect.objectContaining({right: 1})]);
  game.end();
});
