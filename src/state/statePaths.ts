import type {RootState} from '#/data/types/store';

declare const selected: unique symbol;
type Empty<Value> = Extract<Value, null | undefined>;

/** The typed path to a value of the state: `RootStateProxy.user.curCoins`. It holds names, never the value. */
export type StatePath<Value> = {
  _getPaths_(): string[];
  readonly [selected]?: () => Value;
} & (NonNullable<Value> extends object
  ? {readonly [Name in keyof NonNullable<Value>]-?: StatePath<NonNullable<Value>[Name] | Empty<Value>>}
  : unknown);

export type ValueAt<Path> = Path extends {readonly [selected]?: () => infer Value} ? Value : never;

export function createTypeProxy<Value>(path = ''): StatePath<Value> {
  const proxy = new Proxy<object>(
    {__path__: path},
    {
      get(target, name) {
        if (typeof name === 'symbol') return Reflect.get(target, name);
        if (name === '_getPaths_') return () => path.split('.');
        return createTypeProxy(path ? `${path}.${name}` : name);
      },
    },
  );
  return proxy as StatePath<Value>;
}

export const RootStateProxy = createTypeProxy<RootState>();

/** Stops at the first empty value on the path and returns that. */
export function getStateItem<Value>(state: RootState, path: StatePath<Value>): Value {
  let value: unknown = state;
  for (const name of path._getPaths_()) {
    if (!value) break;
    value = (value as Record<string, unknown>)[name];
  }
  return value as Value;
}
