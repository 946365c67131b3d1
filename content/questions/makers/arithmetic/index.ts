import type {Maker} from '../Maker';
import {even} from './even';
import {formula} from './formula';
import {gap} from './gap';
import {part} from './part';
import {place} from './place';
import {round} from './round';
import {sign} from './sign';
import {word} from './word';

export const arithmetic: Record<string, Maker> = {'=': formula, even, gap, part, place, round, sign, word};
