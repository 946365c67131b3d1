import type {Topic} from './types';

export const greetings: Topic = () => ({});
