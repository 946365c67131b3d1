import type {Maker} from '../Maker';

export const data: Record<string, Maker> = {};
