import type {Handler} from '../Context';
import * as account from './account';
import * as app from './app';
import * as config from './config';
import * as courses from './courses';
import * as records from './records';

/** Root fields of queries and mutations; their arguments are what the schema says. Without an entry: null. */
export const fields: Record<string, Handler> = {
  ...account.fields,
  ...config.fields,
  ...courses.fields,
  ...records.fields,
};

/** POST paths below an API base; each checks the body that it gets. */
export const paths: Record<string, Handler> = {...account.paths, ...app.paths, ...records.paths};
