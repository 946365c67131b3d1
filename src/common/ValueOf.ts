/** The values of a constant record: `ValueOf<typeof GameMode>` is 1 | 2. */
export type ValueOf<T> = T[keyof T];
