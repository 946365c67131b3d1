/** So many units of the design, as a CSS length; `style.ts` says how long one is. */
export const u = (units: number) => `calc(${units} * var(--u))`;
