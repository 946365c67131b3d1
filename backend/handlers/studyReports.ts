import type {Handler} from '../Context';

export const fields: Record<string, Handler> = {};
