import React, {useSyncExternalStore, type ReactNode} from 'react';
import {ApolloProvider} from '@apollo/client/react';
import {currentClient, watchClient} from '#/managers/ApolloManager/client';

/** Gives Apollo's hooks the current client: a change of user replaces it, with its token and its cache. */
export function GraphqlProvider({children}: {children: ReactNode}) {
  return <ApolloProvider client={useSyncExternalStore(watchClient, currentClient)}>{children}</ApolloProvider>;
}
