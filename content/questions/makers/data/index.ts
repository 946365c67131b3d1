import type {Maker} from '../Maker';
import {chance} from './chance';
import {bars, comparison, tally} from './counts';
import {lineChart} from './lineChart';
import {mean} from './mean';
import {timetable} from './timetable';

const charts: Record<string, Maker> = {bar: bars, diff: comparison, line: lineChart, tally, time: timetable};

const chart: Maker = (random, kind, level) => {
  const make = charts[kind];
  if (!make) throw new Error(`No such chart: ${kind}`);
  return make(random, kind, level);
};

export const data: Record<string, Maker> = {chance, chart, mean};
