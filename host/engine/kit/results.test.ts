/*
 * Checks complete results of `resultOf` for runs written as strings, one character per answered
 * question.
 */
import {type Outcome, resultOf} from './results';

/** "x" is a wrong answer, "r" a wrong one with a second try. */
const play = (answers: string) =>
  [...answers].map((answer): Outcome => ({right: answer === '+', retried: answer === 'r'}));

// The first two right answers in a row pay 10 points each and further ones 15, so eight in a row
// give 2 × 10 + 6 × 15 = 110. A wrong answer starts the row again.
test.each([
  {answers: '++++++++', of: 8, star: 3, score: 110, right: 8, wrong: 0, combo: 8, retry: 0, un_answer: 0},
  {answers: '+++r++++++', of: 10, star: 2, score: 115, right: 9, wrong: 1, combo: 6, retry: 1, un_answer: 0},
  {answers: '++r+r+++', of: 8, star: 1, score: 65, right: 6, wrong: 2, combo: 3, retry: 2, un_answer: 0},
  {answers: '+++x', of: 8, star: 0, score: 35, right: 3, wrong: 1, combo: 3, retry: 0, un_answer: 4},
  {
    answers: '+++++r',
    of: 6,
    goal: [3, 5, 6] as [number, number, number],
    star: 2,
    score: 65,
    right: 5,
    wrong: 1,
    combo: 5,
    retry: 1,
    un_answer: 0,
  },
])('$answers of $of gives $star stars', ({answers, of, goal, ...rest}) => {
  // The 41.6 seconds must come out as 42.
  const result = resultOf({level: 1001, questionCount: of, outcomes: play(answers), seconds: 41.6, goal});
  expect(result).toEqual({id: 1001, duration: 42, questionCount: of, maxRight: of, ...rest});
});
