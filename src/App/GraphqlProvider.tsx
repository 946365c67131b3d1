import {ApolloProvider} from '@apollo/client/react';
import React, {type ReactNode} from 'react';
import {useClient} from '#/managers/ApolloManager/hooks';

/** Provides Apollo's hooks with the current client. A change of user replaces it, with its token and its cache. */
export function GraphqlProvider({children}: {children: ReactNode}) {
  return <ApolloProvider client={useClient()}>{children}</ApolloProvider>;
}
