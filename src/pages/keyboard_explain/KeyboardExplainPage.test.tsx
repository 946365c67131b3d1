/*
 * Types on the real formula keyboard and checks what is asked, opened, stored and shown as a
 * toast. The network state, the reply and the layout are set before each test, and the page is
 * then rendered above Main. Digits are counted in the field to follow held keys under fake timers.
 */
import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {range} from 'es-toolkit';
import {device} from '../../../host/libraries/device';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {ToastManager} from '#/managers/ToastManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {goBack, pass, renderPages, routeName, setLayout, settle, stack} from '#/testing';
import {addToHistory, readHistory, writeHistory} from './data/explainHistory';
import {KeyboardExplainPage} from './KeyboardExplainPage';

type Reply = Awaited<ReturnType<FunService['getFormulaExplain']>>;
const ask = jest.spyOn(FunService.getInstance(), 'getFormulaExplain');
const show = jest.spyOn(ToastManager.getInstance(), 'show');
const explained = {data: {h5Url: 'https://page'}} as Reply;

const press = (name: string) => fireEvent.click(screen.getByLabelText(name));
const type = (keys: string[]) => keys.forEach(press);
/**
 * Types one half: the fraction key, the numerator, a step right into the denominator, and a step
 * right out of the fraction.
 */
const half = ['分数', '1', '右移', '2', '右移'];
const confirm = async () => {
  press('确定');
  await settle();
};
const lastToast = () => show.mock.lastCall?.[0].contentText;

beforeEach(async () => {
  // Storage has to be empty before the render, because the page reads the history while it is
  // being constructed.
  localStorage.clear();
  device.set({network: 'wifi'});
  DataDB.init();
  setLayout('portrait');
  ask.mockReset().mockResolvedValue(explained);
  show.mockClear();
  await renderPages({Main: null, KeyboardExplain: KeyboardExplainPage, KeyboardWeb: null, Answer: null}, [
    {name: 'Main'},
    {name: 'KeyboardExplain'},
  ]);
});

test('an explained formula is first in the history, and is still in the field after going back', async () => {
  // Written after the page was built, so its own state lacks 5×7. That the entry survives shows
  // that adding starts from the stored list.
  writeHistory(['5×7']);
  type(['2', ...half, '+', '3']);
  await confirm();
  expect(ask.mock.calls).toEqual([['2{{1/2}}+3']]);
  expect(stack()).toEqual(['Main', 'KeyboardExplain', 'KeyboardWeb']);
  // The history keeps the spaces of the typed formula, while the request above was sent without
  // them.
  expect(readHistory()).toEqual(['2{{ 1/ 2}} +3', '5×7']);
  await goBack();
  // Nothing is typed in between, so the same request proves that the field kept its content.
  await confirm();
  expect(ask.mock.lastCall).toEqual(['2{{1/2}}+3']);
  await goBack();
  fireEvent.click(screen.getByText('5×7'));
  await settle();
  expect(ask.mock.lastCall).toEqual(['5×7']);
  await goBack();
  press('清空历史记录');
  expect([readHistory(), screen.queryByText('历史记录')]).toEqual([[], null]);
});

test.each<[string, string[], () => unknown, {asked: number; toast?: string; hint?: boolean}]>([
  ['malformed', ['(', '7'], () => {}, {asked: 0, hint: true}],
  ['missing', [], () => {}, {asked: 0, hint: true}],
  ['typed offline', [...'7+3'], () => device.set({network: 'none'}), {asked: 0, toast: '请检查网络连接'}],
  ['not supported', [...'7+3'], () => ask.mockResolvedValue({data: {}} as Reply), {asked: 1, toast: '暂不支持该算式'}],
  ['not answered', [...'7+3'], () => ask.mockResolvedValue({} as Reply), {asked: 1, toast: '加载中'}],
])('a formula that is %s opens nothing', async (_, keys, prepare, {asked, toast, hint = false}) => {
  type(keys);
  // Runs after typing, so the conditions change just before the confirm key is pressed.
  prepare();
  await confirm();
  expect([ask.mock.calls.length, lastToast(), Boolean(screen.queryByRole('alert'))]).toEqual([asked, toast, hint]);
  expect([routeName(), readHistory()]).toEqual(['KeyboardExplain', []]);
});

test('an answer after a change of user opens nothing and is not added to the history', async () => {
  let answer: (reply: Reply) => void = () => {};
  ask.mockReturnValue(new Promise(resolve => (answer = resolve)));
  type([...'7+3']);
  await confirm();
  // The request is still pending here. Switching the user now makes its answer belong to somebody
  // else.
  act(() => {
    DataDB.login(false, 1, 'other');
    store.dispatch(updateUser({subid: 1}));
  });
  answer(explained);
  await settle();
  expect([routeName(), readHistory()]).toEqual(['KeyboardExplain', []]);
});

test('a held key repeats until it is released or the keyboard is hidden', async () => {
  type([...'1+234567890']);
  await confirm();
  await goBack();
  jest.useFakeTimers();
  // The keys of the keyboard show digits too, so those inside a button are left out of the count.
  const typed = () => screen.getAllByText(/^\d$/).filter(digit => !digit.closest('[role=button]')).length;
  const hold = async (name: string, ms: number) => {
    fireEvent.mouseDown(screen.getByLabelText(name));
    await pass(ms);
  };
  // A real release ends in a click as well, so both events are sent.
  const release = (name: string) => {
    fireEvent.mouseUp(screen.getByLabelText(name));
    press(name);
  };
  // Only the keys for moving and deleting repeat.
  await hold('7', 1000);
  expect(typed()).toBe(10);
  release('7');
  expect(typed()).toBe(11);
  // 100 ms is too short for repeating to begin, so the one deletion comes from the click.
  await hold('删除', 100);
  expect(typed()).toBe(11);
  release('删除');
  expect(typed()).toBe(10);

  await hold('删除', 800);
  const left = typed();
  // Fewer than 9 means that more than one digit went while the key was held.
  expect(left).toBeLessThan(9);
  release('删除');
  await pass(500);
  // The click that ends a repeated press must not delete once more, and no timer may go on.
  expect(typed()).toBe(left);

  // A finger that slides off a key ends the press.
  await hold('7', 100);
  const slide = (name: string) => fireEvent.mouseMove(screen.getByLabelText(name), {clientX: 100});
  slide('7');
  // The slide itself types the digit, and lifting the finger afterwards adds no second one.
  expect(typed()).toBe(left + 1);
  fireEvent.mouseUp(document.body);
  expect(typed()).toBe(left + 1);
  await hold('删除', 650);
  const kept = typed();
  expect(kept).toBeLessThan(left + 1);
  slide('删除');
  await pass(500);
  fireEvent.mouseUp(document.body);
  expect(typed()).toBe(kept);

  // Adds digits so that the next hold has something to delete.
  type(['1', '2', '3']);
  await hold('删除', 650);
  // The key disappears while still held and gets no release, so hiding the keyboard has to stop
  // the repeating.
  fireEvent.click(screen.getByText('历史记录'));
  const rest = typed();
  expect([rest < kept + 3, screen.queryByLabelText('删除')]).toEqual([true, null]);
  await pass(500);
  expect(typed()).toBe(rest);
});

test('the history holds ten formulas, each once', () => {
  const ten = range(10).map(String);
  // The new formula pushes out the oldest, '9', as there is room for ten.
  expect(addToHistory(ten, 'new')).toEqual(['new', ...ten.slice(0, 9)]);
  expect(addToHistory(ten, '2')).toEqual(['2', '0', '1', ...ten.slice(3, 9)]);
});
