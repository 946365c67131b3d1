import type {ApolloClient} from '@apollo/client';
import {once} from 'es-toolkit';
import {EnvManager} from '#/managers/env/EnvManager';
import {resetClient} from './client';
import {commonMutate, commonQuery} from './commonQuery';
import {handleInvalidToken} from './invalidToken';
import {operations} from './operations';
import {_mutateGraphQL, flushGraphQLTask, mutateGraphQL, queryGraphQL, sendNext} from './queue';

export {
  useAccountInfo,
  useAppAlert,
  useChapterTestReport,
  useCommonQuery,
  useCourseLessonStudyReport,
  useLearningReportQuery,
  useRecentStudyData,
  useRecentStudyReport,
  useRecentStudyReport2,
  useRecentStudyReport3,
} from './hooks';

/** The one way to the GraphQL server. Made once the current user is known: it goes on with what games have left. */
export class ApolloManager {
  static readonly getInstance = once(() => Object.assign(new ApolloManager(), operations));

  /** Items of the queue that are under way, by id, and their sends. */
  mutateIdList: string[] = [];
  readonly sends = new Set<Promise<unknown>>();
  /** Stays as it was when the app started. */
  readonly isOpenNetworkDebug = EnvManager.getInstance().isUnlockNetwork();

  client!: ApolloClient;
  /** Retries on network errors, four attempts in all. */
  clientWithRetry!: ApolloClient;
  /** What both clients send. */
  currentToken!: () => string;

  constructor() {
    this.resetClient();
    this.sendNext();
  }

  resetClient = resetClient;
  handleInvalidToken = handleInvalidToken;
  commonQuery = commonQuery;
  commonMutate = commonMutate;

  queryGraphQL = queryGraphQL;
  mutateGraphQL = mutateGraphQL;
  _mutateGraphQL = _mutateGraphQL;
  flushGraphQLTask = flushGraphQLTask;
  sendNext = sendNext;

  /** To be asked for at each use: a change of user replaces it. */
  getClient() {
    return this.client;
  }

  reportNetStatus(status: 'succ' | 'fail') {
    void EnvManager.getInstance().reportNetStatus(status);
  }
}
