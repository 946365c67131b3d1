import type {Cases} from './Case';

export const activity: Cases = {};
