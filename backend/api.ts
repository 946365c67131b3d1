/// <reference types="node" />
import fs from 'node:fs';
import type {FastifyError, FastifyInstance, FastifyReply, FastifyRequest} from 'fastify';
import {memoize} from 'es-toolkit';
import {buildSchema, execute, type ExecutionResult, type GraphQLError, Kind, parse, validate} from 'graphql';
import {Context, Refusal} from './Context';
import {fields, paths} from './handlers';
import type {Store} from './store';

/** Chinese and English release, pre-release, the second host, and the developers' server. */
const bases = ['/api/cn', '/api/3.0', '/api/test', '/api-b/cn', '/test-api'];
const schema = buildSchema(fs.readFileSync('backend/schema.graphql', 'utf8'));

export type Document = {query: string; variables?: Record<string, unknown> | null};

/** Phones send the same texts again and again, with other variables. */
const readQuery = memoize((query: string) => {
  try {
    const document = parse(query);
    return {document, errors: validate(schema, document)};
  } catch (error) {
    return {errors: [error as GraphQLError]};
  }
});

/**
 * The root fields of a GraphQL request. Operation names don't identify a request, because several requests share one.
 */
export function rootFields({query}: Document) {
  // The reply reports the errors.
  const {definitions = []} = readQuery(query).document ?? {};
  return definitions.flatMap(definition =>
    definition.kind === Kind.OPERATION_DEFINITION
      ? definition.selectionSet.selections.flatMap(field => (field.kind === Kind.FIELD ? [field.name.value] : []))
      : [],
  );
}

/** The app treats a status above 299 as a network error, so a refusal is an ordinary reply. */
function refuse(error: FastifyError | Refusal, request: FastifyRequest, reply: FastifyReply) {
  if (!(error instanceof Refusal)) {
    console.error(error);
    throw error;
  }
  const {message, extensions} = error;
  const {code} = extensions;
  const isGraphQL = request.url.includes('/graphql/');
  return reply
    .code(200)
    .send(isGraphQL ? {errors: [{message, extensions}]} : {error: {code: String(code), msg: message, message}});
}

export function serveApi(app: FastifyInstance, store: Store) {
  const contextOf = ({headers, query, body, protocol, host}: FastifyRequest) => {
    const token = headers.usertoken ?? (query as {user_token?: string}).user_token;
    // GraphQL requests send these in their headers, all others in their body. The downloader sends only `lang`.
    const {app_lang, lang, timezone_offset} = (body ?? {}) as {
      app_lang?: string;
      lang?: string;
      timezone_offset?: number;
    };
    const language = headers.applang ?? app_lang ?? lang;
    const timeZone = Number(headers.timezoneoffset ?? timezone_offset ?? NaN);
    return new Context(
      store,
      token ? String(token) : undefined,
      `${protocol}://${host}`,
      language === 'en' ? 'en' : 'zh',
      headers.appversion?.toString(),
      Math.abs(timeZone) <= 14 ? timeZone : undefined,
      headers.anonymousid?.toString(),
    );
  };

  const routes = async (api: FastifyInstance) => {
    api.setErrorHandler(refuse);
    api.get('/health', () => 'ok');

    api.post('/graphql/v1', async request => {
      const {query, variables} = request.body as Document;
      const {document, errors} = readQuery(query);
      const result: ExecutionResult =
        document && errors.length === 0
          ? await execute({
              schema,
              document,
              rootValue: fields,
              contextValue: contextOf(request),
              variableValues: variables,
            })
          : {errors};
      for (const {originalError} of result.errors ?? []) {
        if (originalError && !(originalError instanceof Refusal)) console.error(originalError);
      }
      store.save();
      return result;
    });

    api.post('/*', request => {
      const name = (request.params as {'*': string})['*'];
      const handler = Object.hasOwn(paths, name) ? paths[name] : undefined;
      if (!handler) throw new Refusal(1100);
      const data = handler((request.body ?? {}) as never, contextOf(request));
      store.save();
      return {error: 0, data};
    });
  };
  for (const prefix of bases) app.register(routes, {prefix});
}
