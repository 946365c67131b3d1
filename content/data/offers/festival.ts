import type {Topic} from './types';

/** The festival page needs no offer: the app opens it by the server's clock. */
export const festival: Topic = () => ({ready: {encouragement: {encourage: true}}});
