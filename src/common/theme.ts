/** Colours of the app, its pictures and its games. */
export const colors = {
  ink: '#1f273e',
  body: '#4e5466',
  mute: '#60697f',
  line: '#c8cad0',
  paper: '#f5f7fa',
  white: '#ffffff',
  /** Background of a secondary button. */
  cloud: '#eef1fa',
  yellow: '#ffd325',
  amber: '#ff9c01',
  orange: '#ff962f',
  red: '#ff6a48',
  /** Background for white text, with a contrast of 4.7. */
  deepRed: '#d63a17',
  pink: '#fb87a2',
  green: '#2cdb97',
  teal: '#34cdb8',
  blue: '#48b4ff',
  sky: '#57a3ff',
  /** The sky over a meadow; the pale one is for pages with small texts on it. */
  day: '#8fd0ff',
  morning: '#e4f4ff',
  cyan: '#00baff',
  violet: '#6e48f5',
  lilac: '#8f78fb',
  mist: '#cdc2ff',
  night: '#4f3cbb',

  /** Lower edges of raised buttons. */
  cloudEdge: '#d2daf3',
  yellowEdge: '#f5af1f',
  redEdge: '#f04f2f',
};
