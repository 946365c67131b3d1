/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {lecturesOf} from '../../content/data/lectures';
import type {LectureTopic} from '../../src/managers/ApolloManager/operations/lectures';
import {explainFormula, type Rule} from '../../src/common/rules/formula';
import {Context} from '../Context';
import {ruleNames} from '../pages/h5/explain/ruleNames';
import {Store} from '../store';
import {fields, paths} from './index';

const store = new Store(fs.mkdtempSync(path.join(os.tmpdir(), 'lectures-')));
const ask = (token: string, name: string, sent: object = {}, language: 'zh' | 'en' = 'zh') =>
  (fields[name] ?? paths[name])!(sent as never, new Context(store, token, 'http://server', language));
const guest = () => (ask('', 'register_guest') as {user_token: string}).user_token;

test('each kid has favourites of its own, in the order of their stars, and its own viewed formulas', () => {
  const [one, other] = [guest(), guest()];
  const [first, second] = ['7×()=28', '72÷[(9-6)×3]'];
  const toggle = (text: string) => ask(one, 'toggleFavoriteLecture', {text});
  expect([toggle(first), toggle(second), toggle(first), toggle(first)]).toEqual(
    [true, true, false, true].map(is_favorite => ({is_favorite})),
  );
  ask(one, 'setViewLecture', {text: first});

  const favourites = (token: string) => ask(token, 'favorite_lecture');
  expect([favourites(one), favourites(other)]).toEqual([{text_list: [second, first]}, {text_list: []}]);
  const entryOf = (token: string) =>
    ['1', '2', '3']
      .flatMap(category => ask(token, 'lecture', {grade: '31', category}) as LectureTopic[])
      .flatMap(({texts}) => texts)
      .find(({text}) => text === first);
  expect([entryOf(one), entryOf(other)]).toEqual([
    {text: first, is_view: true, is_favorite: true},
    {text: first, is_view: false, is_favorite: false},
  ]);
  const strange = [
    {grade: '99', category: '1'},
    {grade: 'constructor', category: '1'},
    {grade: '31', category: '4'},
  ];
  expect(strange.map(sent => ask(one, 'lecture', sent))).toEqual([[], [], []]);
});

test('only a formula that can be explained has a page, which uses the same text as the lists', () => {
  const page = (formula: unknown, language?: 'zh' | 'en') => ask('', 'get_formula_explain', {formula}, language);
  expect(page('{{ 1/ 2}}+3')).toEqual({
    h5Url: 'http://server/https-cdn/h5/explain/index.html?text=%7B%7B1%2F2%7D%7D%2B3',
  });
  expect(page('1+1', 'en')).toEqual({h5Url: 'http://server/https-cdn/h5/explain/en.html?text=1%2B1'});
  expect(['1÷0', '1+1=3', '()+()=3', '<img src=x>', undefined, 7].map(formula => page(formula))).toEqual(
    Array.from({length: 6}, () => ({})),
  );
});

test('the page has a name for each rule', () => {
  const names: Record<Rule, string[]> = ruleNames;
  const formulas = ['10', '11', '21', '31', '41', '51', '61']
    .flatMap(grade => ['1', '2', '3'].flatMap(category => lecturesOf('zh', grade, category)))
    .flatMap(({texts}) => texts);
  const rules = formulas.flatMap(formula => explainFormula(formula)!.steps.map(({rule}) => rule));
  expect(rules.filter(rule => names[rule]?.length !== 2)).toEqual([]);
});
