// Pictures that the server's popups name (content/data/offers/popups.ts); they lie on the CDN under "zubrix/popup_resource/".
import {cast, hand, head, type Mood, type Who} from '../cast';
import {magnifier, pencil, put, stopwatch, hand as watchHand} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type Language, type N} from '../kit';
import {letter} from '../letter';
import {rays} from '../medals';
import {greenMelon, kingMelon} from '../melons';
import {btn, cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, SKY, sun, tree} from '../scenes';
import {title} from '../title';

/**
 * Also mixed with white for the hills further back, so that one change recolours the whole
 * landscape.
 */
const GRASS = '#7ddc8b';
/**
 * Spread into both posters. The panel, the scenes and the button use numbers made for this size
 * and do not follow a change here.
 */
const POSTER = {w: 308, h: 392};
/**
 * The scene's edges and the band's width in `header` are written for this size too.
 */
const HEADER = {w: 343, h: 136};

/** A friend whose feet stand on (x, y); `holds` is in the left hand. */
function friend(who: Who, mood: Mood, [x, y, size]: [number, number, number], left = 22, right = 22, holds: N[] = []) {
  // The place of the hand depends on the arm's angle, so what the friend holds moves along when
  // `left` changes.
  const grip = hand(left);
  // The held thing comes after the figure and so lies over the hand. Without one the list is empty
  // and nothing is added.
  const kids = [cast(who, mood, left, right, 4), put(grip.x - 2, grip.y - 8, holds)];
  // In the cast's units the middle is at x 60 and the feet are at y 176. A friend at [178, 120,
  // 0.64] therefore starts at x 139.6 and y 7.36.
  return g(0, 0, kids, {x0: x - 60 * size, y0: y - 176 * size, sc: size});
}

/** A hill from `left` to `right` that ends flat at `foot`. */
const hill = (left: number, right: number, [first, top, last]: number[], foot: number, colour: string) =>
  sh(`M${left} ${first}Q${(left + right) / 2} ${top} ${right} ${last}V${foot}H${left}Z`, colour);

/**
 * Sizes below 3 become plain discs, larger ones sparks. The colour of a spark depends on its index
 * in the whole list, discs included, so a place inserted in the middle swaps the colours of the
 * sparks after it.
 */
const twinkles = (places: [x: number, y: number, size: number][]) =>
  places.map(([x, y, size], i) =>
    size < 3 ? el(x, y, size, size, C.mist) : spark(x, y, size, i % 2 ? C.yellow : C.white),
  );

/** The raised panel of a poster, and its button where the record's click area lies. */
const panel = (colour: string) => [rc(0, 6, 308, 386, 26, shade(colour)), rc(0, 0, 308, 386, 26, colour)];
/**
 * Drawn from (0, 0) and then moved: 44 is half of 308 - 220, so the button is centred on the
 * poster. It ends at 372, above the panel's edge at 386.
 */
const posterButton = (words: string) =>
  g(0, 0, [...btn(220, 54, C.yellow), letter(words, 110, 32, 21, C.ink)], {x0: 44, y0: 318});

/**
 * From back to front: sky, rays, clouds, hills, name, friends, melons, button. The sky repeats the
 * panel's corner radius of 26 to stay inside it. The two green melons share one height, and the
 * king comes after them and overlaps both from above.
 */
const melons = (name: string, action: string): Picture => ({
  ...POSTER,
  kids: [
    ...panel('#fff6dc'),
    sh('M0 26Q0 0 26 0H282Q308 0 308 26V250H0Z', SKY),
    g(0, 0, [put(154, 130, rays(C.white, 128))], {o: 0.2}),
    cloud(262, 32, 0.7),
    cloud(140, 26, 0.45),
    hill(0, 308, [204, 168, 196], 250, mix(GRASS, C.white, 0.3)),
    sh('M0 220Q154 196 308 220V258Q154 284 0 258Z', GRASS),
    ...title(name, 154, 98, {width: 250, most: 46}),
    friend('rabbit', 'joy', [58, 252, 0.72], 30, 150),
    friend('red', 'happy', [252, 252, 0.68], 140, 24),
    el(154, 250, 58, 8, shade(GRASS), {o: 0.5}),
    put(130, 229, greenMelon, 0.92),
    put(178, 229, greenMelon, 0.92),
    put(154, 196, kingMelon, 0.98),
    ...twinkles([
      [116, 154, 8],
      [196, 148, 10],
    ]),
    posterButton(action),
  ],
});

/**
 * The rays reach below the horizon, so the night ground is painted after them and cuts them off
 * along its curve, at y 214 in the middle. The twinkles come later still, since some of them lie
 * on that ground. The cloud follows the rabbit and hides the feet at y 204. The two larger stars
 * have a darker copy 2 below them as their edge.
 */
const stars = (name: string, action: string): Picture => ({
  ...POSTER,
  kids: [
    ...panel(C.night),
    sh('M0 26Q0 0 26 0H282Q308 0 308 26V196Q154 232 0 196Z', C.violet),
    g(0, 0, [put(154, 140, rays(C.white, 130))], {o: 0.08}),
    sh('M0 196Q154 232 308 196V280H0Z', C.night),
    ...twinkles([
      [128, 24, 7],
      [214, 30, 9],
      [172, 18, 1.6],
      [22, 118, 7],
      [288, 112, 8],
      [26, 246, 8],
      [284, 262, 9],
      [20, 300, 1.8],
      [290, 226, 1.8],
    ]),
    ...title(name, 154, 86, {width: 220, most: 44}),
    put(64, 156, [star(0, 2, 22, C.yellowEdge), star(0, 0, 22, C.yellow)], 1, -14),
    put(246, 150, [star(0, 2, 17, shade(C.pink)), star(0, 0, 17, C.pink)], 1, 16),
    put(224, 188, [star(0, 0, 8, C.green)], 1, -10),
    friend('rabbit', 'joy', [154, 204, 0.56], 150, 150),
    cloud(152, 204, 0.95, C.mist),
    posterButton(action),
  ],
});

/** The scene is as wide as the card; the band at its foot overhangs the card on both sides. */
function header(band: string, kids: N[]): Picture {
  // The card is 310 wide and centred in 343, which leaves 16.5 on both sides for the band to
  // overhang.
  const [left, right] = [16.5, 326.5];
  // The band is painted after `kids` and starts at y 115, so friends placed at y 120 seem to stand
  // behind it. It also hides the scene's lower edge at 124. The two small triangles lead from the
  // band's ends back to the card's sides. The eleven dots run from 21.5 to 321.5, centred on the
  // band.
  return {
    ...HEADER,
    kids: [
      sh(`M${left} 10Q${left} 0 ${left + 10} 0H${right - 10}Q${right} 0 ${right} 10V124H${left}Z`, SKY),
      sun(70, 30, 0.42),
      cloud(250, 26, 0.55),
      hill(left, right, [92, 62, 88], 124, mix(GRASS, C.white, 0.3)),
      tree(44, 96, 0.5),
      bush(298, 100, 0.6),
      hill(left, right, [106, 90, 106], 124, GRASS),
      ...kids,
      sh(`M2 126L${left} 136V126ZM341 126L${right} 136V126Z`, shade(band, 0.5)),
      rc(0, 117, 343, 12, 5, shade(band)),
      rc(0, 115, 343, 11, 5, band),
      ...Array.from({length: 11}, (_, i) => el(21.5 + i * 30, 120.5, 2, 2, C.white, {o: 0.8})),
    ],
  };
}

/**
 * The words are centred on 41 instead of 45, because the notch takes 10 from the right end. They
 * are not shrunk to fit, so labels must stay short.
 */
const ribbon = (words: string, colour: string): Picture => ({
  w: 90,
  h: 36,
  kids: [
    sh('M0 28L6 36V28Z', shade(colour, 0.6)),
    sh('M1 1H88L78 15L88 29H1Z', colour, {s: colour, w: 2}),
    letter(words, 41, 21, 16, C.white),
  ],
});

/** Upright around (0, 0), with the rabbit behind its window. */
const rocket: N[] = [
  sh('M-17 44Q-20 72 0 96Q20 72 17 44Z', C.orange),
  sh('M-10 44Q-11 64 0 78Q11 64 10 44Z', C.yellow),
  sh('M-28 6Q-54 22 -50 56L-22 40ZM28 6Q54 22 50 56L22 40Z', C.redEdge, {s: C.redEdge, w: 4}),
  rc(-20, 38, 40, 13, 5, C.night),
  sh('M0 -78Q54 -28 26 42H-26Q-54 -28 0 -78Z', C.cloudEdge),
  sh('M0 -78Q44 -28 20 42H-26Q-54 -28 0 -78Z', C.white),
  sh('M0 -78Q17 -62 25 -44Q0 -52 -25 -44Q-17 -62 0 -78Z', C.red, {s: C.red, w: 2}),
  el(0, -10, 26, 26, SKY, {s: C.yellow, w: 5}),
  g(0, 0, [head('rabbit', 'joy')], {x0: -24, y0: -29, sc: 0.4}),
  rc(-3.5, 26, 7, 28, 3.5, C.red),
];

/** Without words: the server's record has the texts, also the button's label. */
const update = (): Picture => ({
  w: 310,
  h: 365,
  kids: [
    rc(0, 40, 310, 325, 24, C.cloudEdge),
    rc(0, 34, 310, 326, 24, C.white),
    sh('M0 58Q0 34 24 34H286Q310 34 310 58V156H0Z', C.violet),
    el(160, 150, 112, 96, C.lilac, {o: 0.45}),
    ...twinkles([
      [28, 64, 8],
      [84, 58, 6],
      [284, 104, 7],
      [236, 116, 8],
      [112, 46, 1.6],
      [20, 104, 1.8],
      [226, 50, 1.8],
    ]),
    el(266, 66, 15, 15, C.pink),
    ln('M252 66Q236 78 264 73Q296 64 280 60', C.yellow, 3),
    put(60, 96, [star(0, 0, 10, C.yellow)], 1, -14),
    ...[
      [30, 146, 26],
      [74, 150, 24],
      [232, 150, 22],
      [280, 146, 26],
    ].map(([x = 0, y = 0, r = 0]) => el(x, y - 4, r, r * 0.8, C.mist)),
    put(164, 74, rocket, 0.98, 24),
    ...[22, 62, 104, 146, 190, 236, 286].map((x, i) => el(x, 158, i % 6 ? 28 : 22, i % 2 ? 16 : 21, C.white)),
    rc(0, 155, 310, 100, 0, C.white),
    g(0, 0, btn(220, 52, C.yellow), {x0: 45, y0: 295}),
  ],
});

/**
 * Holds just the pictures with words. The language at the end of each key keeps the two sets from
 * overwriting each other when they are merged.
 */
const lettered = (language: Language): Record<string, Picture> => {
  // Picks one of two texts, so both languages stand side by side at each call.
  const say = (zh: string, en: string) => ({zh, en})[language];
  return {
    [`melons_${language}`]: melons(say('西瓜大战', 'Melon Match'), say('去玩一局', 'Play now')),
    [`stars_${language}`]: stars(say('摘星周', 'Star Week'), say('去摘星星', 'Collect stars')),
    [`ribbon_new_${language}`]: ribbon(say('新游戏', 'NEW'), C.deepRed),
    [`ribbon_game_${language}`]: ribbon(say('小游戏', 'Game'), C.deepRed),
  };
};

/**
 * The words are drawn when this is called, not when the module loads. Pictures without words
 * appear once, outside `lettered`. In the first header the rabbit comes last and is larger, so it
 * stands in front of the other two.
 */
export const serverPopupPictures = (): Record<string, Picture> => ({
  ...lettered('zh'),
  ...lettered('en'),
  update_popup: update(),
  header_friends: header(C.yellow, [
    friend('green', 'joy', [104, 120, 0.52], 140, 22, pencil),
    friend('orange', 'joy', [240, 120, 0.52], 22, 150),
    friend('rabbit', 'happy', [178, 120, 0.64], 130, 30, [...stopwatch, ...watchHand]),
  ]),
  header_search: header(C.lilac, [
    flower(104, 98, 0.9, C.pink),
    flower(240, 98, 0.9, C.white),
    friend('blue', 'happy', [180, 120, 0.66], 130, 30, magnifier),
  ]),
});
