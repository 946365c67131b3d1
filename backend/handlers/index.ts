import type {Handler} from '../Context';
import * as account from './account';
import * as config from './config';
import * as records from './records';

/** Root fields of queries and mutations; their arguments are what the schema says. Without an entry: null. */
export const fields: Record<string, Handler> = {...account.fields, ...config.fields, ...records.fields};

/** POST paths below an API base; each checks the body that it gets. */
export const paths: Record<string, Handler> = {...account.paths, ...records.paths};
