import {useState} from 'react';
import {minBy} from 'es-toolkit';
import {isHdMode} from '#/common/ScreenUtils';
import {ExtraEvent} from '#/data/EventNames';
import {useEvent} from '#/hooks/useEvent';
import {EventManager} from '#/managers/EventManager';
import {byLang} from '#/utils';
import {recommends} from './recommends';

const PICK_SIZE = 2;

/** Text of the formula keyboard's confirm key, which is recognised by it. */
export const getConfirmString = () => byLang(isHdMode() ? '确  定' : '确\n定', 'OK');

/** The table's nearest grade, from a grade id such as "51" or a grade-and-semester id such as "51_1". */
function gradeKey(grade: string) {
  const id = Number(grade.split('_')[0]) || 0;
  return minBy(Object.keys(recommends), key => Math.abs(Number(key) - id))!;
}

function offered(key: string): readonly string[] {
  const {current, recommend} = recommends[key]!;
  return current.length ? current : recommend;
}

/** The formulas recommended to this grade. Each new draw replaces them in all views. */
export function useRecommendExplains(grade: string) {
  const key = gradeKey(grade);
  const [shown, setShown] = useState(() => ({key, formulas: offered(key)}));
  useEvent(ExtraEvent.updateRecommendExplains, formulas => setShown(last => ({...last, formulas})));

  if (shown.key === key) return shown.formulas;
  const renewed = {key, formulas: offered(key)};
  setShown(renewed);
  return renewed.formulas;
}

/** Draws two other formulas for this grade. */
export function updateRecommends(grade: string) {
  const entry = recommends[gradeKey(grade)]!;
  const pool = [...entry.common];
  const pick: string[] = [];
  for (let left = pool.length; left > pool.length - PICK_SIZE; left--) {
    const place = Math.floor(Math.random() * left);
    const formula = pool[place]!;
    // The pool can hold a formula more than once.
    if (pick.includes(formula)) continue;
    pick.push(formula);
    pool[place] = pool[left - 1]!;
  }
  entry.current = pick;
  EventManager.getInstance().sendEvent(ExtraEvent.updateRecommendExplains, pick);
}
