import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {pass, renderPages, setLanguage, stack} from '#/testing';
import {VerifyView} from '.';

const clicks = jest.spyOn(AnalyticsModule, 'clickEvent');
const play = jest.spyOn(SoundService.getInstance(), 'playEffect');
const stop = jest.spyOn(SoundService.getInstance(), 'stopEffect');
const callBack = jest.fn(() => [GLOBAL.isVerify, stack()]);
const BELOW = ['Main', 'Report'];

const button = (name: string) => screen.getByRole('button', {name});
const type = (digits: string) => [...digits].forEach(digit => fireEvent.click(button(digit)));
const events = () => clicks.mock.calls.splice(0).map(([{eventName, eventDetail}]) => `${eventName} ${eventDetail}`);
const boxes = () => screen.getByTestId('gate-input').textContent;

function open(language: 'zh' | 'en', params: object = {entryPoint: 'my', callBack}) {
  setLanguage(language);
  const routes = [{name: 'Main'}, {name: 'Report'}, {name: 'verify', params}] as const;
  return renderPages({Main: null, Report: null, verify: VerifyView}, [...routes]);
}

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2026, 2, 2)});
  jest.clearAllMocks();
  delete GLOBAL.isVerify;
});

test('Chinese: a wrong digit draws new numerals; the right three set the flag, close the page and call back', async () => {
  const random = jest.spyOn(Math, 'random');
  const drawNext = (...values: number[]) => {
    random.mockReset();
    random.mockImplementation(() => values.shift() ?? 0.5);
  };
  random.mockReturnValue(0.025);
  await open('zh');
  screen.getByText('叁,肆,伍');
  expect(screen.queryByRole('button', {name: '0'})).toBeNull();
  type('34');
  drawNext(0.085, 0.005, 0.065);
  type('4');
  random.mockRestore();
  screen.getByText('玖,壹,捌');
  expect(events().slice(2)).toEqual(['PayVerifyView_Check answer: 344', 'VerifyPageCheck_Wrong answer: 344']);

  await pass(300);
  type('918');
  expect(clicks.mock.calls[0]![0].extraDetail).toEqual({entry_point: 'my'});
  expect(events().slice(2)).toEqual(['PayVerifyView_Check answer: 918', 'VerifyPageCheck_Right answer: 918']);
  expect(callBack.mock.results.map(({value}) => value)).toEqual([[true, BELOW]]);
  expect(play).not.toHaveBeenCalledWith('verify_en', false);
});

test('English: a voice asks for the year; a wrong one stays visible until the shake ends', async () => {
  await open('en');
  expect(play.mock.calls).toEqual([['verify_en', false]]);
  type('20');
  for (let i = 0; i < 3; i++) fireEvent.click(button('Delete'));
  expect(events().slice(2)).toEqual(['2', '', ''].map(input => `PayVerifyView_Check answer: ${input}`));

  type('2009');
  await pass(299);
  type('1');
  expect(boxes()).toBe('2009');
  await pass(1);
  expect([boxes(), GLOBAL.isVerify]).toEqual(['', undefined]);

  type('2008');
  await pass(500);
  expect([callBack.mock.calls.length, stack(), stop.mock.calls]).toEqual([1, BELOW, [['verify_en']]]);
});

test('closing does not count as a pass, and a double tap closes only the gate', async () => {
  await open('zh');
  const close = button('关闭');
  await act(async () => {
    fireEvent.click(close);
    fireEvent.click(close);
  });
  expect([stack(), GLOBAL.isVerify, callBack.mock.calls]).toEqual([BELOW, undefined, []]);
  expect(events()[0]).toBe('PayVerifyView_Close close');
});

test('a text in place of the callback is not called', async () => {
  await open('en', {callBack: 'text'});
  const onError = jest.fn();
  window.addEventListener('error', onError);
  type('1990');
  expect([stack(), GLOBAL.isVerify, onError.mock.calls]).toEqual([BELOW, true, []]);
});
