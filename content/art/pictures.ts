import {APP_NAME_EN, APP_NAME_ZH} from '../../src/common/Constants';
import type {Output} from '../Output';
import {bust, cast, hand, head, type Mood} from './cast';
import {emptyBox, plug, put, shield} from './items';
import {C, el, g, rc, type N} from './kit';
import {launchUpright, launchWide} from './launch';
import {cloud} from './parts';
import {type Picture, pixelsPerUnit, writePicture} from './render';
import {dayHills} from './scenes';

const generated = 'src/resource/generated';
const shipped = 'content/out/package';

const move = (kids: N[], x0: number, y0: number, sc: number): N => g(0, 0, kids, {x0, y0, sc});
/** A head as large as its picture allows. */
const face = (mood: Mood, w = 60, h = 60): Picture => {
  const size = Math.min(w / 96, h / 106);
  return {w, h, kids: [move([head('rabbit', mood)], w / 2 - 60 * size, h / 2 - 46 * size, size)]};
};

/** What the bundler takes into the app, by file name. */
export const appPictures = {
  rabbit: face('happy'),
  rabbit_common: face('calm'),
  rabbit_cry: face('cry'),
  rabbit_dislike_very: face('cry', 40, 50),
  rabbit_dislike: face('sad', 40, 50),
  rabbit_commonly: face('calm', 40, 50),
  rabbit_like: face('happy', 40, 50),
  rabbit_like_very: face('joy', 46, 50),
  rabbit_empty: {
    w: 156,
    h: 172,
    kids: [move([cast('rabbit', 'sad', 52, 52, -5), put(60, 152, emptyBox, 0.95)], 24, 6, 0.88)],
  },
  rabbit_offline: {
    w: 86,
    h: 115,
    kids: [move([put(hand(64).x - 4, hand(64).y + 8, plug, 0.9), cast('rabbit', 'sad', 64, 24, -5)], 13, 5, 0.58)],
  },
  day_hills: {w: 1024, h: 220, kids: dayHills(1024, 220)},
  privacy_header: {
    w: 300,
    h: 96,
    kids: [
      // The band lies on the card's upper edge; the ears rise above it.
      rc(0, 20, 300, 110, 20, C.mist),
      el(150, 130, 130, 70, C.white, {o: 0.35}),
      cloud(46, 50, 0.7),
      cloud(252, 40, 0.5),
      move([cast('rabbit', 'happy', 40, 150, 4)], 98, 4, 0.86),
      put(222, 66, shield, 0.95, 8),
    ],
  },
} satisfies Record<string, Picture>;

/** Files that the host reads by their path. */
export const shippedPictures: Record<string, Picture> = {
  'launch_zh.png': {w: 375, h: 812, kids: launchUpright(APP_NAME_ZH)},
  'launch_en.png': {w: 375, h: 812, kids: launchUpright(APP_NAME_EN)},
  'launch_zh_hd.png': {w: 1024, h: 640, kids: launchWide(APP_NAME_ZH)},
  'launch_en_hd.png': {w: 1024, h: 640, kids: launchWide(APP_NAME_EN)},
  'local_assets/head/0000.png': {w: 84, h: 104, kids: [bust('rabbit')]},
};

export async function write(output: Output) {
  const entries = Object.entries(appPictures);
  for (const [name, drawn] of entries) {
    await writePicture(output, drawn, `${generated}/pictures/${name}@${pixelsPerUnit(drawn)}x.png`);
  }
  for (const [file, drawn] of Object.entries(shippedPictures)) await writePicture(output, drawn, `${shipped}/${file}`);

  await output.write(
    `${generated}/pictures.ts`,
    `import type {ImageRequireSource} from 'react-native';

const picture = (source: ImageRequireSource, width: number, height: number) => ({source, width, height});
/** Sizes in design units. */
export const pictures = {
${entries.map(([name, {w, h}]) => `  ${name}: picture(require('./pictures/${name}.png'), ${w}, ${h}),`).join('\n')}
};
export type PictureName = keyof typeof pictures;
`,
  );
  await output.write(`${generated}/index.ts`, `export * from './motions';\nexport * from './pictures';\n`);
}
