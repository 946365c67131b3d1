import type {Cases} from './Case';

export const gates: Cases = {};
