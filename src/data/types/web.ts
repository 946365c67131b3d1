/** A page's call into the app. Its other fields are the handler's arguments. */
export interface WebRequest {
  __type__: string;
  __callbackId__?: unknown;
  /** One id per function that the handler takes. */
  __callbackIds__?: unknown[];
  [argument: string]: unknown;
}

/** The app's answer, one per request. */
export interface WebReply {
  __callbackId__?: unknown;
  data?: unknown;
}

/** A game's change on the server, kept until it has arrived. */
export interface QueuedMutation {
  mutation: string;
  variables: Record<string, unknown>;
  mutateId: string;
}

/** A record as GraphQL sends it: missing values are null. */
export type Received<Fields> = {
  [Name in keyof Fields]-?: undefined extends Fields[Name] ? Exclude<Fields[Name], undefined> | null : Fields[Name];
};

/** The result of an operation when the server or the network fails. */
export interface GraphqlFailure {
  error: {
    /** The server's errors; empty when it was not reached. */
    message: readonly {message: string}[];
    code?: number | string;
  };
}

/** Operations that the server asks the app to run. The signature covers the ids. */
export interface ServerTaskList {
  tasks: {task_id: number; function_name: string; args: unknown[]}[];
  sign: string;
  is_sequential: boolean;
}
