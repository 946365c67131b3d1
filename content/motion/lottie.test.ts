/*
 * Checks the conversion of rigs to Lottie by playing them in the real browser player and comparing
 * pixels. `shown` renders one frame through the player, `pixels` does the same for plain SVG, and
 * `difference` measures how far the two are apart. Later tests hold the finished rigs to what the
 * app relies on: matching poses between animations, and file names and texts that it can find and
 * replace in the JSON.
 */
import {Resvg} from '@resvg/resvg-js';
import player from 'lottie-web/build/player/lottie_svg';
import {DRESS_UP, DRESS_UP_ID_LIST} from '#/common/Constants';
import {arm, cast} from '../art/cast';
import {C, g, picture, rc} from '../art/kit';
import {slotPictures} from '../art/months';
import {motionPictures} from '../art/pictures';
import {png, type Picture} from '../art/render';
import {rigs} from '.';
import {firstFrame} from './firstFrame';
import {launchFilm} from './launchFilm';
import {lottie, type Layer, type Rig} from './lottie';
import {stillFrame} from './stillFrame';

/**
 * Without system fonts the result does not depend on the machine. The bytes are red, green, blue
 * and opacity in turn.
 */
const pixels = (svg: string) => new Resvg(svg, {font: {loadSystemFonts: false}}).render().pixels;
/** What the player shows at a frame. */
function shown(rig: Rig, frame: number) {
  // `true` makes the player read the position as a frame and not as milliseconds. The SVG is taken
  // before `destroy`, which empties the container.
  const container = document.createElement('div');
  const animation = player.loadAnimation({container, renderer: 'svg', autoplay: false, animationData: lottie(rig)});
  animation.goToAndStop(frame, true);
  const svg = container.innerHTML;
  animation.destroy();
  return pixels(svg);
}
/**
 * The mean distance per byte, from 0 to 255. Both images must have the same size.
 */
const difference = (a: Uint8Array, b: Uint8Array) =>
  a.reduce((sum, value, i) => sum + Math.abs(value - b[i]!), 0) / a.length;
/**
 * The empty folder keeps the default `images/` from being put before the data URL, and the 3
 * agrees with the default density of a slot.
 */
const embedded = ({w, h, kids}: Picture) => ({
  folder: '',
  file: `data:image/png;base64,${png(picture(w, h, kids), 3).toString('base64')}`,
});
/**
 * Replaces only file and folder, so the slot keeps its place and size. A picture found in neither
 * collection stays as it is.
 */
function withShippedPicture(layer: Layer): Layer {
  if (!('picture' in layer)) return layer;
  const {folder, file} = layer.picture;
  const drawn = motionPictures[`${folder}${file}`] ?? slotPictures()[file];
  return drawn ? {...layer, picture: {...layer.picture, ...embedded(drawn)}} : layer;
}

it('an animation looks like the picture of the same nodes', () => {
  // Together they exercise opacity, an outline, drawing order and a scaled group.
  const nodes = [
    rc(4, 4, 140, 30, 8, C.sky, {o: 0.5, s: C.ink, line: 3}),
    g(0, 0, [cast('red', 'cry', 60, 150, 8)], {x0: 30, y0: 12, sc: 0.9}),
  ];
  const rig: Rig = {w: 150, h: 190, frames: 10, bones: {all: {at: [0, 0]}}, layers: [{bone: 'all', nodes}]};
  expect(difference(shown(rig, 0), pixels(picture(150, 190, nodes)))).toBeLessThan(0.5);
});

it('a layer turns with its bone, and a bone with its parent', () => {
  // The last keys are at frame 10, so the rig needs 11 frames to show them.
  const rig: Rig = {
    w: 120,
    h: 187,
    frames: 11,
    bones: {
      body: {
        at: [60, 0],
        move: [
          [0, 0, 0],
          [10, 0, 20],
        ],
      },
      arm: {
        at: [36, 108],
        on: 'body',
        turn: [
          [0, 0],
          [10, 80],
        ],
      },
    },
    layers: [{bone: 'arm', nodes: [arm('red', 0)]}],
  };
  // The arm turned by 80 about its own joint, inside a body moved down by 20. Frame 0 has to
  // differ clearly from this, or the comparison would prove nothing.
  const turned = picture(120, 187, [g(0, 0, [g(36, 108, [arm('red', 0)], {rot: 80})], {y0: 20})]);
  expect(difference(shown(rig, 10), pixels(turned))).toBeLessThan(0.5);
  expect(difference(shown(rig, 0), pixels(turned))).toBeGreaterThan(5);
});

/** The frames to check in animations that start empty. The first one also ends empty. */
const fading: Record<string, number[]> = {dressing_bg_active: [20], popupUI: [31]};
// `until` is not shown itself, so the last frame is `frames - 1`. One byte above 0 is enough, as
// an empty frame is fully transparent.
it.each(Object.entries(rigs))('%s shows something at its first and last frame', (name, rig) => {
  const filled = {...rig, layers: rig.layers.map(withShippedPicture)};
  for (const frame of fading[name] ?? [0, rig.frames - 1])
    expect(shown(filled, frame).some(value => value > 0)).toBe(true);
});

it('a picture fills its slot, in the frames of its layer only', () => {
  // The small dark corner would give away a picture that is flipped or shifted.
  const nodes = [rc(0, 0, 40, 20, 0, C.red), rc(0, 0, 10, 10, 0, C.ink)];
  const rig: Rig = {
    w: 80,
    h: 60,
    frames: 10,
    bones: {all: {at: [30, 30]}},
    layers: [
      {bone: 'all', picture: {...embedded({w: 40, h: 20, kids: nodes}), x: 25, y: 15, w: 40, h: 20}, during: [3, 6]},
    ],
  };
  // The bone at (30, 30) does not move, so the slot's x and y count from the corner of the canvas.
  const placed = pixels(picture(80, 60, [g(0, 0, nodes, {x0: 25, y0: 15})]));
  expect([2, 3, 5, 6].map(frame => difference(shown(rig, frame), placed) < 1)).toEqual([false, true, true, false]);
});

it('a still frame matches what the player shows', () => {
  const rig = rigs.dressing_All;
  const still = (frame: number) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${rig.w}" height="${rig.h}">${stillFrame(rig, frame)}</svg>`;
  for (const frame of [47, 96, 174]) expect(difference(shown(rig, frame), pixels(still(frame)))).toBeLessThan(0.5);
});

it('the launch film begins with its poster', () => {
  // Counts the bytes that are more than 30 apart instead of taking a mean, which would hide a
  // small missing part among millions of equal bytes.
  const poster = pixels(picture(launchFilm.w, launchFilm.h, firstFrame(launchFilm)));
  const unlike = shown(launchFilm, 0).filter((value, i) => Math.abs(value - poster[i]!) > 30);
  expect(unlike.length).toBeLessThan(200);
});

it('animations that the app plays in a row join in the same pose', () => {
  // Here the difference must be exactly 0: both sides come from the same player, and the slightest
  // change of pose would show as a jump.
  const {dressing_All, lockOpen, lockIdle} = rigs;
  const rest = shown(dressing_All, 0);
  for (const frame of [75, 122, 256]) expect(difference(shown(dressing_All, frame), rest)).toBe(0);
  expect(difference(shown(lockOpen, 39), shown(lockIdle, 0))).toBe(0);
});

it('the first mention of a picture that the app replaces is its file name in the assets', () => {
  const outfits = [...DRESS_UP_ID_LIST.flatMap(id => DRESS_UP[id]!), 'shadow.png'];
  const replaced = {
    dressing_All: outfits,
    dressing_idle01: outfits,
    dressing_idle01_new: outfits,
    popupUI: ['mode_en.png'],
    homepage_checkIn: ['checkIn_pic.png', 'checkIn_picMask.png'],
    sun_active: ['Sun_small_4.png'],
    bigsun_active: ['Sun_small_4.png'],
    giftWaiting: ['giftPic.png'],
    giftWaitingBelow: ['giftPic.png'],
  };
  // The 5 is the length of `"p":"` before the name. If the name is missing, the sides are -1 and
  // 4, so that fails as well.
  for (const [name, files] of Object.entries(replaced)) {
    const text = JSON.stringify(lottie(rigs[name as keyof typeof replaced]));
    for (const file of files) expect(text.indexOf(file)).toBe(text.indexOf(`"p":"${file}"`) + 5);
  }
});

it('the name and number that the app replaces in opened gifts occur exactly once', () => {
  // The later alternatives catch bare mentions, so one more occurrence anywhere would lengthen the
  // list and fail the test.
  const found = (['giftGet_1', 'giftGet_3', 'giftGet_4'] as const).map(name =>
    JSON.stringify(lottie(rigs[name])).match(/"[pt]":"(giftGet|\+?1000)|giftGet|1000/g),
  );
  expect(found).toEqual([['"p":"giftGet', '"t":"+1000'], ['"t":"1000'], ['"p":"giftGet']]);
});
