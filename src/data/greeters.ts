/** The table of the greeting pack, in the pack's folder. */
export const GREETING_TABLE = 'animations.json';

/** Ids of the greetings that belong to a holiday. */
export const FestiveGreeting = {dragonBoat: 1019, childrensDay: 1020} as const;

/**
 * The characters by a greeting's `model`, which also names their folder and files in the pack. Analytics get `name` in
 * both builds; `friend` is the still picture for a character whose files are missing.
 */
export const greeters = {
  pipo: {name: 'Pipo', english: 'Pipo', color: '#ffdb18', friend: 'rabbit'},
  little_pipo: {name: '小Pipo', english: 'Little Pipo', color: '#ffdb18', friend: 'rabbit'},
  green: {name: '小绿', english: 'Green', color: '#24eb90', friend: 'green'},
  blue: {name: '小蓝', english: 'Blue', color: '#49b0ff', friend: 'blue'},
  red: {name: '小红', english: 'Red', color: '#ff6c76', friend: 'red'},
  orange: {name: '小橙', english: 'Orange', color: '#ff962f', friend: 'orange'},
} as const;
export type GreeterModel = keyof typeof greeters;

const isKnown = (model: string): model is GreeterModel => Object.hasOwn(greeters, model);
/** A later pack can contain a character that this version of the app does not know. Pipo replaces it. */
export const knownModel = (model: string) => (isKnown(model) ? model : 'pipo');
