import {CombinedGraphQLErrors, type DocumentNode, LinkError, type OperationVariables} from '@apollo/client';
import {Log} from '#/utils/LogUtils';
import type {ApolloManager} from './index';

interface Asked {
  variables?: OperationVariables;
  /** The root field to read from the reply's data. */
  field: string;
}

async function readField<Data>(field: string, log: typeof Log.w, ask: () => Promise<{data?: unknown}>) {
  try {
    const {data} = await ask();
    const value = (data as Record<string, Data | null> | undefined)?.[field];
    if (value) return value;
    throw new Error(`Expected field '${field}' not found in response data`);
  } catch (error) {
    const {message} = error as Error;
    if (CombinedGraphQLErrors.is(error)) for (const each of error.errors) log('GraphQL Error:', each.message);
    else if (LinkError.is(error)) log('Network Error:', message);
    log('Error in commonQuery:', message);
    return undefined;
  }
}

/** Returns one root field of the reply; undefined, with a log entry, if it is empty or the request fails. */
export function commonQuery<Data = unknown>(
  this: ApolloManager,
  {query, variables, field}: Asked & {query: DocumentNode},
) {
  return readField<Data>(field, Log.w, () => this.client.query({query, variables, fetchPolicy: 'no-cache'}));
}

/** As `commonQuery`. */
export function commonMutate<Data = unknown>(
  this: ApolloManager,
  {mutation, variables, field}: Asked & {mutation: DocumentNode},
) {
  return readField<Data>(field, Log.e, () => this.client.mutate({mutation, variables, fetchPolicy: 'no-cache'}));
}
