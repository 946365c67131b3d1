import type {Maker} from '../Maker';

export const arithmetic: Record<string, Maker> = {};
