type Names = Readonly<Record<string, number | string>>;
type TwoWay<T extends Names> = T & {readonly [Name in keyof T as T[Name]]: Name};

/** An enumeration that also maps each value to its name. */
export const twoWay = <const T extends Names>(names: T): TwoWay<T> =>
  ({
    ...names,
    ...Object.fromEntries(Object.entries(names).map(([name, value]) => [value, name])),
  }) as TwoWay<T>;
