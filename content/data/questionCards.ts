import {settings} from '../../common/settings';

const card = (formula: string) => `https://${settings.cardHost}/e/${encodeURIComponent(formula)}`;

/** The printed question cards: what stands on each, and what its code says. Three are wrong on purpose. */
export const questionCards: {name: string; text: string}[] = [
  ...['13+29=()', '72÷[(9-6)×3]', '0.1+0.2', '{{ 1/ 2}}+{{ 1/ 3}}', '()×7=63'].map(name => ({name, text: card(name)})),
  {name: 'Foreign code', text: 'https://www.example.test/menu'},
  {name: 'Malformed code', text: `${card('')}%E0%A4%A`},
  {name: 'No solution', text: card('5÷0')},
];
