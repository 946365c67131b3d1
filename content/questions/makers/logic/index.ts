import type {Maker} from '../Maker';

export const logic: Record<string, Maker> = {};
