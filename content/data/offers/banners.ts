import type {Topic} from './types';

export const banners: Topic = () => ({});
