import type {Maker} from '../Maker';

export const measures: Record<string, Maker> = {};
