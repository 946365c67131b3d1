/** Personal tests of a kid who has none from the server. */
export const DefaultPersonalTests: readonly object[] = [];
