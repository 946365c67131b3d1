/** Background of the page that shows each level on its own sheet. */
export const STAGE_GROUND = '#cfe9ff';
