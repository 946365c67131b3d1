import {guideRoutes, type RouteName} from '#/data/routes';
import type {Greeting, GreetingAnimations} from '#/data/types/popup';

export const without = (greetings: Greeting[], others: Greeting[]) =>
  greetings.filter(({id}) => !others.some(other => other.id === id));

/** Returns the first unviewed greeting, or null if the table lacks it. Later ones are not shown instead. */
export function firstUnviewed(offered: Greeting[], viewed: Greeting[], {animations}: GreetingAnimations) {
  const [first] = without(offered, viewed);
  return first && animations[first.id] ? first.id : null;
}

/** Pages of the first-run guide and the login flow that can lie over the main screen. */
const flows: readonly RouteName[] = [
  ...guideRoutes,
  'Grade',
  'what-is-your-age',
  'login',
  'login_en',
  'ManualLogin',
  'register',
];

/** The greeting does not interrupt these pages. */
const ungreetedPages: readonly RouteName[] = ['Cocos', 'GameWeb', 'CommonWeb', 'CommonVideo'];

/**
 * Whether the greeting may open over this stack of routes. Without "Main" the guide is still running, and an open dialog
 * would be replaced.
 */
export const mayGreetOver = (stack: readonly string[]) =>
  stack.includes('Main') &&
  !stack.includes('dialog') &&
  !flows.some(name => stack.includes(name)) &&
  !ungreetedPages.some(name => name === stack.at(-1));
