/** Records by id. The records hold their ids as numbers; as keys of JSON objects these are texts. */
export type ById<T> = Record<string, T>;
