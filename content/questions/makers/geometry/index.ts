/*
 * Gathers the makers of geometry questions in one record, keyed by their own names.
 */
import type {Maker} from '../Maker';
import {angle} from './angle';
import {area} from './area';
import {cubes} from './cubes';
import {fold} from './fold';
import {shape} from './shape';
import {solid} from './solid';

export const geometry: Record<string, Maker> = {angle, area, cubes, fold, shape, solid};
