// For tests: what a child sees in a question's picture, read from the drawn nodes.
import {inLanguage, type N, type Text} from '../../../art/kit';
import {makeQuestion} from '../../makeQuestion';
import {things} from '../../things';
import type {Question} from '../../types';
import {counters} from './counters';

const SEEDS = Number(process.env.SEEDS ?? 20);
export const questionsOf = (skill: number) => Array.from({length: 5 * SEEDS}, (_, seed) => makeQuestion(skill, seed));

/** The questions whose answer is not the one that `solve` finds, in a form that reads well in a failure. */
export const wronglyAnswered = (skill: number, solve: (question: Question) => string | number | undefined) =>
  questionsOf(skill)
    .map(question => ({id: question.id, ask: question.ask.en, answer: question.answer, found: String(solve(question))}))
    .filter(({answer, found}) => answer !== found);

export const numbersIn = (words: string) => (words.replace(/(\d),(?=\d{3})/g, '$1').match(/\d+/g) ?? []).map(Number);

const flatten = (nodes: N[]): N[] => nodes.flatMap(node => (node.t === 'g' ? flatten(node.kids) : node));
/** The English texts, in drawing order. */
export const textsIn = (nodes: N[]) => flatten(inLanguage(nodes, 'en')).filter((node): node is Text => node.t === 'tx');
export const writtenNumbers = (nodes: N[]) => textsIn(nodes).flatMap(({words}) => numbersIn(words));

export type Seen = {name: string; many: string; x: number; y: number; isCrossed: boolean};
/** Things and counters. */
export const piecesIn = (nodes: N[]): Seen[] =>
  nodes.flatMap(node => {
    if (node.t !== 'g') return [];
    const [faded] = node.kids;
    const isCrossed = faded?.t === 'g' && faded.o !== undefined;
    const drawing = isCrossed ? faded.kids : node.kids;
    const thing = things.find(({draw}) => draw === drawing);
    if (!thing && !counters.includes(drawing)) return [];
    return {
      name: thing?.one.en ?? 'counter',
      many: thing?.many.en ?? 'counters',
      x: node.x0 ?? 0,
      y: node.y0 ?? 0,
      isCrossed,
    };
  });
