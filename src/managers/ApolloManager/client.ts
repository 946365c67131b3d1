import {ApolloClient, ApolloLink, HttpLink, InMemoryCache} from '@apollo/client';
import {ErrorLink} from '@apollo/client/link/error';
import {RetryLink} from '@apollo/client/link/retry';
import {isNil, omitBy} from 'es-toolkit';
import {tap, timeout} from 'rxjs';
import {Config} from '#/common/Config';
import {signal} from '#/common/observable';
import {EnvManager} from '#/managers/env/EnvManager';
import {updateTime} from '#/managers/env/serverClock';
import {store} from '#/state/DataStore';
import {isTokenRefusal, reportFailure, reportSuccess} from './diagnostics';
import {childGradeExtend, requestHeaders} from './headers';
import type {ApolloManager} from './index';

/** In ms, for all attempts together. Android sets no limit of its own. */
const REQUEST_TIME = 60_000;

/** Sent whenever the clients have been replaced. */
const replacements = signal();
export const watchClient = replacements.subscribe;

/**
 * Recreates both clients, with empty caches and the current API address. Without a token, requests carry the one that
 * the store holds when they are sent. Requests in flight finish on the old clients.
 */
export function resetClient(this: ApolloManager, token?: string) {
  const currentToken = () => token || store.getState().user.user_token || '';
  this.currentToken = currentToken;

  const errorHook = new ErrorLink(({error, operation, result}) => {
    // Another user may have logged in since the request was sent.
    const isOurs = operation.getContext().headers?.Usertoken === this.currentToken();
    if (isOurs && isTokenRefusal(error)) void this.handleInvalidToken();
    reportFailure(this, operation, error, Boolean(result?.data));
  });

  // Must stay synchronous: a request needs the headers of the user who is logged in when it is called.
  const headerStep = new ApolloLink((operation, forward) => {
    const {headers} = operation.getContext();
    operation.setContext({
      // Headers from the caller or an earlier attempt override the defaults, except for the grade.
      headers: omitBy({...requestHeaders(currentToken()), ...headers, 'child-grade-extend': childGradeExtend()}, isNil),
      start: Date.now(),
    });
    return forward(operation).pipe(
      tap(result => {
        const {response, start} = operation.getContext();
        const time = Number(response?.headers.get('x-timestamp'));
        // Either the phone has slept before it read this, and the reply's time is old, or its clock has just been set. The
        // time since boot is right in both cases.
        if (Date.now() - start >= REQUEST_TIME) void updateTime();
        else if (time) EnvManager.getInstance().saveServerTime(time);
        if (result.data) reportSuccess(this, operation, result);
      }),
    );
  });

  const limit = new ApolloLink((operation, forward) => forward(operation).pipe(timeout(REQUEST_TIME)));

  const uri = Config.GRAPHQL_SERVICE_DOMAIN;
  // The library drops variables that a document does not declare; the report hooks send such variables.
  const transport = ApolloLink.split(
    operation => Boolean(operation.getContext().includeUnusedVariables),
    new HttpLink({uri, includeUnusedVariables: true}),
    new HttpLink({uri}),
  );
  const retry = new RetryLink({attempts: {max: 4}, delay: () => 100});

  this.client = new ApolloClient({
    cache: new InMemoryCache(),
    link: ApolloLink.from([errorHook, limit, headerStep, transport]),
    defaultOptions: {query: {fetchPolicy: 'no-cache'}},
    // Sharing the reply of a running request could return data from before the latest change.
    queryDeduplication: false,
  });
  this.clientWithRetry = new ApolloClient({
    cache: new InMemoryCache(),
    link: ApolloLink.from([errorHook, limit, retry, headerStep, transport]),
  });
  replacements.send();
}
