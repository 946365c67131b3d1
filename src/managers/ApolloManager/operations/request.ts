import type {ErrorLike} from '@apollo/client';
import type {GraphqlFailure} from '#/data/types/web';
import type {Reply} from '#/service/HttpService';
import {errorCode, graphqlErrors, isTokenRefusal} from '../diagnostics';
import {documentOf} from '../documentOf';
import type {ApolloManager} from '../index';

/** A request, and how its reply becomes the caller's result. */
export interface Request<Value> {
  text: string;
  variables?: Record<string, unknown>;
  read(answer: {data?: unknown}): Value;
  /** If absent, the request rejects with the error. */
  recover?(error: ErrorLike): Value;
}

/** `token`: for a user who is not logged in yet. */
export async function send<Value>(
  {client}: ApolloManager,
  {text, variables, read, recover}: Request<Value>,
  token?: string,
) {
  const context = token ? {headers: {Usertoken: token}} : undefined;
  try {
    const document = documentOf(text);
    const result = text.startsWith('mutation')
      ? await client.mutate({mutation: document, variables, context, fetchPolicy: 'no-cache'})
      : await client.query({query: document, variables, context});
    return read(result);
  } catch (error) {
    if (recover) return recover(error as ErrorLike);
    throw error;
  }
}

/** Values as the arguments of a field, for documents that carry them in their text. */
export const inline = (values: Record<string, string | number | boolean | null | undefined>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}: ${JSON.stringify(value ?? null)}`)
    .join(', ');

// ───── Results ─────

type Asked = [text: string, variables?: Record<string, unknown>];
/** Each root field can be null. */
type Answer<Fields> = {data?: {[Name in keyof Fields]: Fields[Name] | null}};

const ask = <Given extends Answer<unknown>, Value>(
  [text, variables]: Asked,
  read: (answer: Given) => Value,
): Request<Value> => ({text, variables, read});

/** The client's whole result. */
export const result = <Fields>(...asked: Asked) => ask(asked, (answer: Answer<Fields>) => answer);
export const data = <Fields>(...asked: Asked) => ask(asked, (answer: Answer<Fields>) => answer.data);
/** The value of the only root field. Throws if the reply has no data. */
export const field = <Value>(...asked: Asked) =>
  ask(asked, (answer: Answer<Record<string, Value>>) => Object.values(answer.data!)[0] ?? null);
export const optionalField = <Value>(...asked: Asked) =>
  ask(asked, (answer: Answer<Record<string, Value>>) => Object.values(answer.data ?? {})[0] ?? null);
export const nothing = (...asked: Asked) => ask(asked, () => {});

// ───── Failures ─────

type OrFailure<Value> = (Value extends object ? Value & {error?: undefined} : Value) | GraphqlFailure;

export const orErrors = <Value>(request: Request<Value>): Request<OrFailure<Value>> => ({
  ...(request as Request<OrFailure<Value>>),
  recover: error => ({error: {message: graphqlErrors(error)}}),
});

export const orErrorCode = <Value>(request: Request<Value>): Request<OrFailure<Value>> => ({
  ...(request as Request<OrFailure<Value>>),
  recover(error) {
    const message = graphqlErrors(error);
    return {error: {message, code: message[0] && errorCode(message[0])}};
  },
});

/** The root field of a mutation can report a refusal: by a `status` of 0 or false, or by a `state` other than "ok". */
function isDone(rootField: unknown) {
  const {status = 1, state = 'ok'} = (rootField ?? {}) as {status?: number | boolean; state?: string};
  return Number(status) > 0 && state === 'ok';
}

/**
 * The outcome of a request as the JSON API reports it: without an answer, neither `data` nor `error`. A refused token
 * counts as no answer, because some servers send no code with it. Other errors without a code have an empty one.
 */
export async function toReply(request: Promise<unknown>): Promise<Reply<true>> {
  try {
    return isDone(await request) ? {data: true} : {error: {code: 'refused', msg: 'The server has refused it'}};
  } catch (error) {
    // An invalid document never reaches the server, and would hold up all later ones.
    const {name, message} = error as Error;
    if (name === 'GraphQLError') return {error: {code: 'invalid', msg: message}};
    const [first] = graphqlErrors(error as ErrorLike);
    return first && !isTokenRefusal(error as ErrorLike)
      ? {error: {code: String(errorCode(first) ?? ''), msg: first.message}}
      : {};
  }
}

/** For data that the app can do without. */
export const orEmpty = <Fields>(request: Request<{data?: Fields}>) => ({...request, recover: () => ({})});
