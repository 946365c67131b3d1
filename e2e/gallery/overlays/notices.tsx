import type {Cases} from './Case';

export const notices: Cases = {};
