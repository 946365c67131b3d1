import type {Maker} from '../Maker';
import {cash, change} from './cash';
import {clock} from './clock';
import {calendarDate} from './date';
import {ruler} from './ruler';
import {span} from './span';
import {unit} from './unit';

export const measures: Record<string, Maker> = {cash, change, clock, date: calendarDate, ruler, span, unit};
