import type {Topic} from './types';

export const notices: Topic = () => ({});
