import {type ApolloLink, CombinedGraphQLErrors, type ErrorLike, ServerError, ServerParseError} from '@apollo/client';
import {attempt} from 'es-toolkit';
import {Kind, type ValueNode, print} from 'graphql';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {maskSecrets} from '#/utils/maskSecrets';
import {LogService} from '#/service/LogService';
import type {ApolloManager} from './index';

/** The error members that the app reads. Some servers put the code beside the message, not in `extensions`. */
interface GraphqlError {
  message: string;
  code?: number | string;
  extensions?: {code?: number | string};
}

export const errorCode = ({code, extensions}: GraphqlError) => extensions?.code ?? code;

/** A refusal can come with an HTTP error status; its GraphQL errors are then in the body of a network error. */
export function graphqlErrors(error: ErrorLike): readonly GraphqlError[] {
  if (CombinedGraphQLErrors.is(error)) return error.errors;
  if (!ServerError.is(error)) return [];
  const [, body] = attempt((): {errors?: GraphqlError[]} => JSON.parse(error.bodyText));
  return body?.errors ?? [];
}

/** Unknown token, expired token. */
const CODES = [1201, 1202];
const MESSAGES = ['invalid token', 'expired token'];

export function isTokenRefusal(error: ErrorLike) {
  const [first] = graphqlErrors(error);
  return first !== undefined && (CODES.includes(Number(errorCode(first))) || MESSAGES.includes(first.message));
}

const isEmptyValue = (value: unknown) => !value || (typeof value === 'object' && Object.keys(value).length === 0);

/** Omits the values of variables. */
function literal(value: ValueNode) {
  if (value.kind === Kind.VARIABLE) return '';
  return 'value' in value ? value.value : print(value);
}

/** The first field that the document asks for, with its arguments as text. */
function rootField({query, getContext}: ApolloLink.Operation) {
  const [definition] = query.definitions;
  const field = definition && 'selectionSet' in definition ? definition.selectionSet?.selections[0] : undefined;
  const args = field?.kind === Kind.FIELD ? (field.arguments ?? []) : [];
  const values = maskSecrets(Object.fromEntries(args.map(({name, value}) => [name.value, literal(value)])));
  return {
    query_name: field && 'name' in field ? field.name.value : '',
    fields: Object.entries(values)
      .map(([name, value]) => `${name}: ${value} `)
      .join(''),
    elapsed: Date.now() - getContext().start,
  };
}

export function reportSuccess(manager: ApolloManager, operation: ApolloLink.Operation, result: ApolloLink.Result) {
  if (manager.isOpenNetworkDebug) {
    const {query_name, fields} = rootField(operation);
    console.log('GraphQL success', query_name, fields, JSON.stringify(maskSecrets(result)));
  }
  manager.reportNetStatus('succ');
  if (!LogService.checkSwitchDebug('isOpenNetWorkDebug')) return;
  const {elapsed, query_name, fields} = rootField(operation);
  const isEmpty = isEmptyValue(result.data?.[query_name]);
  const {message = '', ...error}: Partial<GraphqlError> = result.errors?.[0] ?? {};
  const more = isEmpty ? `, code: ${errorCode({message, ...error}) ?? ''}, message: ${message}` : '';
  AnalyticsModule.track('debug', {
    status: 'success',
    query_name,
    fields,
    result: `Success, timeOffset: ${elapsed}${more}`,
  });
}

/** A refusal with an HTTP status above 299 is reported twice: as a GraphQL error and as a network error. */
export function reportFailure(
  manager: ApolloManager,
  operation: ApolloLink.Operation,
  error: ErrorLike,
  hasData: boolean,
) {
  const {elapsed, ...field} = rootField(operation);
  const report = (result: string) => {
    if (manager.isOpenNetworkDebug) console.log('GraphQL failure', ...Object.values(field), maskSecrets(result));
    manager.reportNetStatus('fail');
    AnalyticsModule.track('debug', {status: 'failure', ...field, result});
  };
  const [first] = graphqlErrors(error);
  if (first && !hasData) report(`GraphQLErrors, message: ${first.message}, timeOffset: ${elapsed}`);
  if (CombinedGraphQLErrors.is(error)) return;
  const response = ServerError.is(error) || ServerParseError.is(error) ? error.response : undefined;
  const {status = '', url = ''} = response ?? {};
  report(`NetworkError, statusCode: ${status}, timeOffset: ${elapsed}, url: ${url}`);
}
