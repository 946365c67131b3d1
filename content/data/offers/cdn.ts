/** Placeholder for the CDN's address, in fields where the app only takes a full address. */
export const CDN = '{cdn}';

/** A copy of `table` with the CDN's address `base` in place of the placeholder. */
export const withCdn = <Table extends object>(table: Table, base: string): Table =>
  JSON.parse(JSON.stringify(table).replaceAll(CDN, base));
