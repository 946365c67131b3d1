import {AnswerType} from '#/data/Enumerations';
import {judgeBirthYear} from './birthYear';

test.each([
  ['2008', 'right'],
  ['2009', 'wrong'],
  ['1907', 'right'],
  ['1906', 'wrong'],
  ['199', 'continue'],
  ['', 'continue'],
  // Keys stay active while the card shakes, so a fifth digit can follow a wrong year.
  ['01990', 'wrong'],
])('in 2026, "%s" is judged "%s"', (input, verdict) => {
  expect(AnswerType[judgeBirthYear(input, 2026)]).toBe(verdict);
});
