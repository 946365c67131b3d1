/** Names as callers write them → names as the service knows them; all others stay. */
export const EVENT_NAME_MAP: ReadonlyMap<string, string> = new Map();
export const PROPERTY_NAME_MAP: ReadonlyMap<string, string> = new Map();

export type Properties = Record<string, unknown>;

export const renameEvent = (name: string) => EVENT_NAME_MAP.get(name) ?? name;

/** The service takes no "$" at the beginning of a name. */
export const renameProperties = (properties: Properties | undefined): Properties =>
  Object.fromEntries(
    Object.entries(properties ?? {}).map(([name, value]) => [
      (PROPERTY_NAME_MAP.get(name) ?? name).replace('$', '_'),
      value,
    ]),
  );
