import {range} from 'es-toolkit';
import {FestiveGreeting} from '../../../src/data/greeters';
import type {Greeting} from '#/data/types/popup';
import type {Topic} from './types';

export const EVERYDAY_GREETINGS = range(1001, 1013);
/** Only the later edition of the greeting pack has this greeting. */
export const LATER_GREETING = 1013;

/** Month and day of each holiday, in its calendar. */
const holidays: Record<number, {calendar: string; date: string}> = {
  [FestiveGreeting.dragonBoat]: {calendar: 'chinese', date: '5/5'},
  [FestiveGreeting.childrensDay]: {calendar: 'gregory', date: '6/1'},
};

/**
 * The greeting for a day, counted from 1970: on a holiday its own, otherwise the everyday ones in turn. If only holiday
 * greetings are offered, they come on any day.
 */
export function greetingOfDay(offered: Greeting[], day: number): Greeting | undefined {
  const isToday = ({calendar, date}: {calendar: string; date: string}) =>
    new Date(day * 86_400_000).toLocaleDateString('en', {
      calendar,
      month: 'numeric',
      day: 'numeric',
      timeZone: 'UTC',
    }) === date;
  const festive = offered.find(({id}) => holidays[id] && isToday(holidays[id]));
  const everyday = offered.filter(({id}) => !holidays[id]);
  const turns = everyday.length ? everyday : offered;
  return festive ?? turns[day % turns.length];
}

const offer = (...ids: number[]) => ({greetings: ids.map(id => ({id, choice_index: 0}))});

export const greetings: Topic = () => ({
  common: offer(...EVERYDAY_GREETINGS, ...Object.values(FestiveGreeting)),
  ready: {
    greeting: offer(1001),
    'greeting for the Dragon Boat Festival': offer(FestiveGreeting.dragonBoat),
    "greeting for Children's Day": offer(FestiveGreeting.childrensDay),
    'greeting of the next pack 3170': offer(LATER_GREETING),
  },
});
