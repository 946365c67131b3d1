import type {Cases} from './Case';

export const greetings: Cases = {};
