/*
 * Checks how formulas are worded in both languages, then that the listening sums need no word
 * outside the table of places in the recordings. `voices` writes that table, so a word added to
 * `sumWords` is missing here until that script has run again.
 */
import {oralLevels} from '../data/oralSets';
import {makeQuestion} from '../questions/makeQuestion';
import {wordsOf} from './sumWords';
import places from './wordPlaces.json';

test.each([
  ['47+12=()', 'forty seven plus twelve equals?', 'si4 shi2 qi1 jia1 shi2 er4 deng3yu2 ji3'],
  ['()-10=5', 'what minus ten equals five', 'ji3 jian3 shi2 deng3yu2 wu3'],
  [
    '815÷105=()',
    'eight hundred fifteen divided by one hundred five equals?',
    'ba1 bai3 yi1 shi2 wu3 chu2yi3 yi1 bai3 ling2 wu3 deng3yu2 ji3',
  ],
  [
    '0.6×20.15=()',
    'zero point six times twenty point one five equals?',
    'ling2 dian3 liu4 cheng2 er4 shi2 dian3 yi1 wu3 deng3yu2 ji3',
  ],
])('%s is said as "%s"', (sum, en, zh) => {
  // Joining hides the borders between entries: "divided by" is a single one.
  expect([wordsOf(sum, 'en').join(' '), wordsOf(sum, 'zh').join(' ')]).toEqual([en, zh]);
});

test('every listening sum can be said with the recorded words', () => {
  const skills = new Set(oralLevels('tingsuan').flatMap(({sets}) => sets.flatMap(({play}) => play.skills!)));
  // Seeds 0 to 39 for each skill: a sample, not every possible sum.
  const sums = [...skills].flatMap(skill => Array.from({length: 40}, (_, seed) => makeQuestion(skill, seed).text));
  for (const language of ['zh', 'en'] as const) {
    const recorded = new Set(Object.keys(places[language]));
    expect(sums.flatMap(sum => wordsOf(sum, language)).filter(word => !recorded.has(word))).toEqual([]);
  }
});
