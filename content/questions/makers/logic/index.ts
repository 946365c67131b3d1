import type {Maker} from '../Maker';
import {grid} from './grid';
import {odd} from './odd';
import {pat} from './pat';
import {pos} from './pos';
import {sort} from './sort';
import {ways} from './ways';

export const logic: Record<string, Maker> = {pos, pat, sort, odd, ways, grid};
