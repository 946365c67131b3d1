import type {Cases} from './Case';

export const dataViews: Cases = {};
