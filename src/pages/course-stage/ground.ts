/** Ground of the page with a level on each sheet. */
export const STAGE_GROUND = '#cfe9ff';
