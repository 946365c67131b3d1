import type {Topic} from './types';

export const popups: Topic = () => ({});
