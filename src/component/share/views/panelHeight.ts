/** Height of the share sheet's panel under a preview and in landscape, in design units. */
export const PANEL_HEIGHT = 160;
