import {ApolloClient, gql, HttpLink, InMemoryCache} from '@apollo/client';
import {ApolloErrorUtils} from './ApolloErrorUtils';
import {ServerError} from './ServerError';

/** Returns the error that a client throws for this answer. Without an answer, the connection fails. */
const failureOf = (answer?: object, status = 200) => {
  const fetch = async () => {
    if (!answer) throw new TypeError('no connection');
    return new Response(JSON.stringify(answer), {status, headers: {'content-type': 'application/json'}});
  };
  const client = new ApolloClient({link: new HttpLink({uri: 'http://server', fetch}), cache: new InMemoryCache()});
  return client.query({query: gql('{user}')}).then(
    () => undefined,
    (error: unknown) => error,
  );
};
const refusal = (extensions?: object) => ({errors: [{message: 'not enough', extensions}, {message: 'second'}]});

test.each<[string, () => unknown, string, number]>([
  ['a code as text', () => failureOf(refusal({code: '1701'})), '金币不足', 1701],
  ['an unknown code', () => failureOf(refusal({code: 9999})), 'not enough', 9999],
  ['no code', () => failureOf(refusal()), 'not enough', 0],
  ['no connection', () => failureOf(), '网络不可用', 0],
  ['a failed server that tells why', () => failureOf(refusal({code: 1701}), 500), '网络不可用', 0],
  ['a plain error', () => new ServerError({msg: 'plain', code: 1701}), 'plain', 0],
  ['no error at all', () => 'text', 'Unknown error', 0],
  ['nothing', () => undefined, 'Unknown error', 0],
])('%s', async (_name, fail, message, code) => {
  const failure = await fail();
  expect(ApolloErrorUtils.getErrorMessage(failure)).toBe(message);
  expect(ApolloErrorUtils.getErrorCode(failure)).toBe(code);
});
