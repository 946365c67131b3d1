import type {Maker} from '../Maker';
import {count} from './count';
import {more} from './more';

export const counting: Record<string, Maker> = {count, more};
