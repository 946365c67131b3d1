import {count} from './count';
import type {Maker} from './Maker';
import {more} from './more';
import {shape} from './shape';

/** By the word that the curriculum uses. */
export const makers: Record<string, Maker | undefined> = {count, more, shape};
