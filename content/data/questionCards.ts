import {CARD_LINK_PREFIX} from '../../src/data/webPages';

const formulas = ['7+()=10', '13+29=()', '72÷[(9-6)×3]', '(3.2+1.8)×4', '{{1/2}}+{{1/3}}'];

/** What the QR codes of the printed cards hold. The last three are wrong on purpose, to try the scanner. */
export const questionCards: {name: string; text: string}[] = [
  ...formulas.map(name => ({name, text: CARD_LINK_PREFIX + encodeURIComponent(name)})),
  {name: 'Foreign code', text: 'https://www.example.test/tickets/20418'},
  {name: 'Broken link', text: `${CARD_LINK_PREFIX}12%C3%7`},
  {name: 'No solution', text: CARD_LINK_PREFIX + encodeURIComponent('8÷(5-5)')},
];
