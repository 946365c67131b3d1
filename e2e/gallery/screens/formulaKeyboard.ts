/*
 * Opens the formula keyboard and types on it key by key, to show chips, fractions, long input and
 * an incomplete formula. `type` stores the history before it navigates, waits for the page, then
 * presses the keys in order; `confirmHalf` continues from there with the confirm key.
 */
import {GLOBAL} from '#/common/Global';
import {STORE_EXPLAIN_HISTORY} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {byLang, delay} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const history = [
  '72÷[(9-6)×3]',
  '{{ 1/ 2}} +{{ 1/ 3}}',
  '6+()=8',
  '0.23×14+0.23×86',
  '2{{ 1/ 2}} ×(3.75-1.25)+{{ 12/ 35}} ÷4+{{ 7/ 8}} -1.125+360÷12',
  '5×7',
  '26-()=17',
  '1.25×(7×8)',
  '45+(8+37)÷5',
  '38×99+38',
];

/** Opens the keyboard, and presses these keys one after the other. */
async function type(keys: string[], explained: string[] = []) {
  // Written even when empty, so formulas from an earlier case do not show up as chips.
  DataDB.setUserItemList(STORE_EXPLAIN_HISTORY, explained);
  GLOBAL.navigator.navigate('KeyboardExplain');
  await delay(900);
  // Awaited one by one, since the order of the keys makes the formula.
  for (const key of keys) await press(key, 30);
}
const fraction = () => byLang('分数', 'Fraction');
const right = () => byLang('右移', 'Right');
/**
 * Types one half: open a fraction, 1, move right to the lower part, 2, and move right again so
 * that the next key lands after the fraction.
 */
const half = () => [fraction(), '1', right(), '2', right()];

/** The hint shows for two seconds only. */
async function confirmHalf() {
  // The bracket is left open, so the formula cannot be complete when it is confirmed.
  await type([...'(7'], history);
  await press(byLang('确定', 'OK'), 2500);
}

export const formulaKeyboard: Cases = {
  'Formula keyboard': () => void type([]),
  'Formula keyboard, ten chips': () => void type([...'72÷[(9-6)×3]'], history),
  'Formula keyboard, fractions': () => void type(['2', ...half(), '+', fraction(), '3'], history),
  'Formula keyboard, long': () =>
    void type([...'123+456+789+', ...half(), ...'+1234567890+98765'], history.slice(0, 3)),
  'Formula keyboard, incomplete': () => void confirmHalf(),
  'Formula kinds': () => GLOBAL.navigator.navigate('Answer'),
};
