import {mapValues} from 'es-toolkit';
import type {ApolloManager} from '../index';
import {account, loginEmail} from './account';
import {courses} from './courses';
import {dailies} from './dailies';
import {family} from './family';
import {greetings} from './greetings';
import {lectures} from './lectures';
import {notices} from './notices';
import {offers} from './offers';
import {practice} from './practice';
import {courseLessonTrialReport, reports} from './reports';
import {type Request, send} from './request';
import {childLevelRecommend, getUserExpGroup, user, whiteListStatus} from './user';

/** The requests to the server, by topic. A new one is an entry in the table of its topic. */
export const requests = {
  ...user,
  ...account,
  ...family,
  ...courses,
  ...reports,
  ...practice,
  ...lectures,
  ...notices,
  ...offers,
  ...greetings,
  ...dailies,
};

type Table = Record<string, (...args: never[]) => Request<unknown>>;
type Methods<Requests extends Table> = {
  [Name in keyof Requests]: (
    this: ApolloManager,
    ...args: Parameters<Requests[Name]>
  ) => Promise<ReturnType<ReturnType<Requests[Name]>['read']>>;
};

const methods = mapValues(
  requests as Table,
  request =>
    function (this: ApolloManager, ...args: never[]) {
      return send(this, request(...args));
    },
) as Methods<typeof requests>;

/**
 * The request methods of `ApolloManager`. The functions listed by name replace the generated method, because they do
 * more than send the request.
 */
export const operations = {
  ...methods,
  whiteListStatus,
  childLevelRecommend,
  getUserExpGroup,
  loginEmail,
  courseLessonTrialReport,
};
