import {useApolloClient} from '@apollo/client/react';
import {act, renderHook} from '@testing-library/react';
import {ApolloManager} from '#/managers/ApolloManager';
import {GraphqlProvider} from './GraphqlProvider';

test("Apollo's hooks use the new client after a change of user", () => {
  const {result} = renderHook(() => useApolloClient(), {wrapper: GraphqlProvider});
  act(() => ApolloManager.getInstance().resetClient('token of the next user'));
  expect(result.current === ApolloManager.getInstance().getClient()).toBe(true);
});
