/** Length of this many design units in CSS; `style.ts` defines the unit. */
export const u = (units: number) => `calc(${units} * var(--u))`;
