import type {Maker} from '../Maker';
import {shape} from './shape';

export const geometry: Record<string, Maker> = {shape};
