import React, {useSyncExternalStore, type ReactNode} from 'react';
import {ApolloProvider} from '@apollo/client/react';
import {currentClient, watchClient} from '#/managers/ApolloManager/client';

/** Provides Apollo's hooks with the current client. A change of user replaces it, with its token and its cache. */
export function GraphqlProvider({children}: {children: ReactNode}) {
  return <ApolloProvider client={useSyncExternalStore(watchClient, currentClient)}>{children}</ApolloProvider>;
}
