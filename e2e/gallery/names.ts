/** Views that can be opened alone: `?gallery=Quiz` on the device page, `npm run look -- Quiz`. */
export const views = [
  'Games',
  'Overlays',
  'Quiz',
  'Pile',
  'Loading',
  'Motions',
  'Glyphs',
  'Files',
  'Stack',
  'Popups',
  'Texts',
  'Buttons',
  'Moves',
  'Pictures',
  'Page',
  'PlainPage',
  'Videos',
  'FinishVideo',
  'Rabbit',
  'Wardrobe',
] as const;
export type ViewName = (typeof views)[number];
