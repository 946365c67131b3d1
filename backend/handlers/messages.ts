import type {Handler} from '../Context';

export const fields: Record<string, Handler> = {};
export const paths: Record<string, Handler> = {};
