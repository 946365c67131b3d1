import type {ApolloClient} from '@apollo/client';
import {once} from 'es-toolkit';
import {EnvManager} from '#/managers/env/EnvManager';
import {above} from '#/service/above';
import {resetClient} from './client';
import {commonMutate, commonQuery} from './commonQuery';
import {operations} from './operations';
import {_mutateGraphQL, flushGraphQLTask, mutateGraphQL, queryGraphQL, sendNext} from './queue';

/**
 * The only access to the GraphQL server. Created once the current user is known, because it sends that user's stored
 * game results.
 */
export class ApolloManager {
  static readonly getInstance = once(() => Object.assign(new ApolloManager(), operations));

  /** Ids of the queue items that are being sent, and the promises of all running sends. */
  mutateIdList: string[] = [];
  readonly sends = new Set<Promise<unknown>>();
  /** Stays as it was when the app started. */
  readonly isOpenNetworkDebug = EnvManager.getInstance().isUnlockNetwork();

  client!: ApolloClient;
  /** Retries on network errors, four attempts in all. */
  clientWithRetry!: ApolloClient;
  /** Returns the token that both clients send. */
  currentToken!: () => string;

  constructor() {
    this.resetClient();
    this.sendNext();
  }

  resetClient = resetClient;
  handleInvalidToken = () => above.logOut();
  commonQuery = commonQuery;
  commonMutate = commonMutate;

  queryGraphQL = queryGraphQL;
  mutateGraphQL = mutateGraphQL;
  _mutateGraphQL = _mutateGraphQL;
  flushGraphQLTask = flushGraphQLTask;
  sendNext = sendNext;

  /** Call it for each use: a change of user replaces the client. */
  getClient() {
    return this.client;
  }

  reportNetStatus(status: 'succ' | 'fail') {
    void EnvManager.getInstance().reportNetStatus(status);
  }
}
