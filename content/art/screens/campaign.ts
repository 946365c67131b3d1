// The seasonal coin challenge: a fair in red and gold.
import {cast, head, type Mood, type Who} from '../cast';
import {bunting} from '../bunting';
import {put, trophy} from '../items';
import {C, el, g, ln, mix, type N, rc, round, sh, shade} from '../kit';
import {letter, widthOf} from '../letter';
import {blankDisc, crownOf, type Metal, metals, ribbonEnd} from '../medals';
import {cap, festiveCoat, roundGlasses, satchel, trainers} from '../outfits';
import {btn, coin, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {lantern} from './festival';

/**
 * RED is mostly a face, while DEEP and DARK are the darker tones for edges, shadows and grounds
 * behind it.
 */
const RED = '#e8392f';
const DEEP = '#b81d24';
const DARK = '#8f1420';
const GOLD = '#ffe07a';
const CREAM = '#fff6e2';

// ───── Grounds ─────

/** A tent's roof in stripes, its ends rounded, that hangs from (x, y). */
const awning = (x: number, y: number, w: number, count: number, height: number): N[] => {
  // The stripes share the width evenly: the stall's 452 in 10 stripes makes each 45.2 wide.
  const stripe = w / count;
  return Array.from({length: count}, (_, i) => {
    const left = round(x + i * stripe);
    const colour = i % 2 ? CREAM : '#ff5c4a';
    // The curve's control point lies 0.9 of a stripe below the straight part, and such a curve
    // goes halfway to it. On the stall the straight part ends at 20 + 34 = 54, so each tip hangs
    // down to about 74.
    const end = `V${y + height}Q${round(left + stripe / 2)} ${y + height + stripe * 0.9} ${left} ${y + height}Z`;
    return sh(`M${left} ${y}H${round(left + stripe)}${end}`, colour);
  });
};

/** A red sky that gets lighter towards the ground, with lanterns along the top. */
function fair(w: number, h: number, glow: number): Picture {
  // Places spread evenly over the width, about `step` apart. The count is rounded and the gap
  // fitted to it, with half a gap at either end: 540 with a step of 34 gives 16 places, 33.75
  // apart, the first near 17.
  const across = (step: number) => {
    const count = Math.round(w / step);
    return Array.from({length: count}, (_, i) => round(((i + 0.5) * w) / count));
  };
  // The glow is ten flat ellipses, each smaller and lighter than the one before. They have to be
  // painted from large to small, or the first would cover the rest. The twelve beams are one
  // triangle turned in steps of 30 about the same centre. The two strings of bunting meet in the
  // middle and begin 10 units outside the picture, so no loose end shows.
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, DEEP),
      ...Array.from({length: 10}, (_, i) =>
        el(w / 2, h * glow, w * (1.15 - i * 0.085), h * (0.62 - i * 0.045), mix(DEEP, '#f4553d', (i + 1) / 10)),
      ),
      ...Array.from({length: 12}, (_, i) =>
        g(
          w / 2,
          h * glow,
          [sh(`M${w / 2} ${h * glow}L${w / 2 - h * 0.09} ${h * glow - h}H${w / 2 + h * 0.09}Z`, GOLD, {o: 0.05})],
          {rot: i * 30},
        ),
      ),
      ...across(34).map((x, i) => {
        // The remainder scatters the heights, and its limit of 0.8 keeps them between 0.1 and 0.9
        // of the picture: the first three are at 0.1, 0.481 and 0.862. The same size gives the
        // same pattern each time.
        const y = round(h * (0.1 + ((i * 0.381) % 0.8)));
        return i % 3 ? el(x, y, 2, 2, GOLD, {o: 0.7}) : spark(x, y, 6, GOLD);
      }),
      ...bunting(-10, 8, w / 2, 4, Math.round(w / 70), 26),
      ...bunting(w / 2, 4, w + 10, 8, Math.round(w / 70), 26),
      sh(
        `M0 ${h - 66}Q${w * 0.25} ${h - 104} ${w * 0.5} ${h - 74}Q${w * 0.75} ${h - 44} ${w} ${h - 82}V${h}H0Z`,
        DEEP,
        {o: 0.7},
      ),
      sh(`M0 ${h - 30}Q${w * 0.3} ${h - 62} ${w * 0.6} ${h - 36}Q${w * 0.8} ${h - 20} ${w} ${h - 44}V${h}H0Z`, DARK, {
        o: 0.6,
      }),
    ],
  };
}

/** A stall with coins to win and two friends behind it; its counter ends the picture. */
const stall = (): Picture => {
  // `x` is the left side of the drawing here, not its middle. At a scale of 1.05 the middle is 63
  // further right, so 70, 177 and 284 put the friends at 133, 240 and 347, even about the stall's
  // centre. `redCoat` is declared further down, which works because this runs only when
  // `campaignPictures` is built; calling `stall` above that declaration would throw.
  const friend = (who: Who, mood: Mood, x: number, left: number, right: number) =>
    g(0, 0, [cast(who, mood, left, right, 0, redCoat)], {x0: x, y0: 62, sc: 1.05});
  // The friends are painted after the back wall and before the awning and the counter, which hides
  // their legs. The coins come last, so they lie on the counter, and the two side heaps list their
  // top coin after the lower ones so that it overlaps them.
  return {
    w: 480,
    h: 250,
    kids: [
      rc(30, 40, 12, 200, 4, '#e0a24e'),
      rc(438, 40, 12, 200, 4, '#e0a24e'),
      rc(42, 40, 396, 150, 0, DARK, {o: 0.45}),
      put(110, 60, lantern(10), 0.8),
      put(370, 60, lantern(10), 0.8),
      friend('red', 'happy', 70, 22, 130),
      friend('rabbit', 'joy', 177, 150, 150),
      friend('blue', 'happy', 284, 130, 22),
      ...awning(14, 20, 452, 10, 34),
      rc(10, 8, 460, 16, 8, C.yellow),
      rc(10, 8, 460, 5, 2.5, '#fff3b0'),
      rc(14, 182, 452, 68, 10, shade('#f3b354')),
      rc(14, 178, 452, 22, 8, '#ffd27a'),
      ...Array.from({length: 9}, (_, i) => star(46 + i * 48.5, 225, 6, i % 2 ? CREAM : C.yellow)),
      ...[
        [70, 168, 15],
        [98, 170, 13],
        [84, 150, 14],
        [396, 168, 15],
        [424, 171, 12],
        [410, 150, 13],
        [240, 169, 12],
      ].flatMap(([x, y, radius]) => coin(x!, y!, radius!)),
    ],
  };
};

/**
 * Puts a coat together for showing without a wearer: the body, then the sleeves, each turned 22
 * outwards or inwards about its own shoulder. The shoulders at 36 and 84 mirror each other about
 * 60, so the angles need opposite signs. A coat without sleeves leaves those groups empty.
 */
const coatOf = ([body = [], left = [], right = []]: ReturnType<typeof festiveCoat>): N[] => [
  ...body,
  g(36, 108, left, {rot: 22}),
  g(84, 108, right, {rot: -22}),
];
/**
 * Only the first part of the coat, without the sleeves, for friends drawn by `cast`.
 */
const redCoat: N[] = festiveCoat('#f0503c')[0]!;

/** The card's ground, with the left or the right tab in front. */
function tabs(isRight: boolean): Picture {
  // The left edges of the front tab and of the one behind it; each tab is 175 wide, half of the
  // card.
  const [on, off] = isRight ? [175, 0] : [0, 175];
  // The two outlines mirror each other: each x in one is 350 minus the x in the other, such as 160
  // and 190. A change to one has to be carried over to the other, or the tabs no longer match when
  // the app swaps the pictures.
  const flank = isRight
    ? 'M0 62V62Q0 40 20 40H160Q172 40 175 28V18Q175 0 193 0H332Q350 0 350 18V182Q350 200 332 200H18Q0 200 0 182Z'
    : 'M350 62V62Q350 40 330 40H190Q178 40 175 28V18Q175 0 157 0H18Q0 0 0 18V182Q0 200 18 200H332Q350 200 350 182Z';
  // The tab behind goes first, and its lower part disappears under the sheet, whose shoulder lies
  // at y = 40. The amber line runs from 62 to 113 within the front tab, so its middle is at 87.5,
  // the middle of the tab.
  return {
    w: 350,
    h: 200,
    kids: [
      rc(off, 6, 175, 60, 16, DARK, {o: 0.75}),
      g(0, 0, [sh(flank, DARK, {o: 0.35})], {y0: 0}),
      sh(flank, CREAM),
      sh(`M${on + 62} 38H${on + 113}`, 'none', {s: C.amber, w: 4}),
    ],
  };
}

// ───── The board ─────

const podium = ({light, rim, edge}: Metal): Picture => ({
  w: 110,
  h: 150,
  kids: [
    rc(0, 4, 110, 146, 16, edge),
    rc(0, 0, 110, 145, 16, rim),
    rc(5, 5, 100, 135, 12, light),
    sh('M5 92Q55 76 105 92V128Q105 140 93 140H17Q5 140 5 128Z', rim, {o: 0.5}),
    spark(16, 18, 5, C.white),
    spark(95, 30, 6, C.white),
  ],
});
const king = (metal: Metal, gem: string): Picture => ({w: 36, h: 26, kids: [put(18, 23, crownOf(metal, gem), 0.36)]});

/**
 * Painted from back to front: the tails, the small dark folds, then the band. The tails reach 14
 * units under the band on both sides, so no gap shows, and the folds peep out below it.
 */
const ribbon: Picture = {
  w: 350,
  h: 44,
  kids: [
    sh('M52 12H92V42H52L64 27ZM298 12H258V42H298L286 27Z', DARK),
    sh('M78 42L92 36V42ZM272 42L258 36V42Z', '#6d0d18'),
    rc(78, 2, 194, 36, 9, shade(C.yellow)),
    rc(78, 0, 194, 35, 9, C.yellow),
    rc(86, 3.5, 178, 3, 1.5, C.white, {o: 0.5}),
    star(99, 18, 5, RED),
    star(251, 18, 5, RED),
  ],
};

// ───── Prizes ─────

type Point = readonly [x: number, y: number];
/**
 * Given to the sticks in turn by their index, so the order of the edges in a model also decides
 * its colours.
 */
const sticks = ['#4fb3ff', '#ffd325', '#ff5c4a', '#2cdb97'];
/** A model of sticks and balls, about (0, 0). */
const model = (points: readonly Point[], edges: string, ball = 4.4): N[] => [
  ...edges.split(' ').map((edge, i) => {
    // An edge such as '0-3' names two places in `points`, counted from 0. A number beyond the list
    // finds no point, and the `join` below then throws while the pictures are built.
    const [from, to] = edge.split('-').map(at => points[Number(at)]!);
    // Sticks are 0.75 of a ball's radius thick, 3.3 for the default of 4.4. The balls are painted
    // after all sticks and cover their ends.
    return ln(`M${from!.join(' ')}L${to!.join(' ')}`, sticks[i % sticks.length]!, ball * 0.75);
  }),
  ...points.flatMap(([x, y]) => [el(x, y + 0.8, ball, ball, '#c3cbe0'), el(x, y, ball, ball * 0.95, C.white)]),
];
const ringOf = (count: number, radius: number, turn = 0): Point[] =>
  Array.from({length: count}, (_, i) => {
    // Taking off 90 puts the first point at the top, and since y grows downwards the others follow
    // clockwise. Six points at a radius of 28 begin at (0, -28) and go on to about (24.2, -14). A
    // turn of 180 starts at the bottom instead.
    const angle = ((i * 360) / count + turn - 90) * (Math.PI / 180);
    return [round(radius * Math.cos(angle)), round(radius * Math.sin(angle))];
  });
/**
 * Points 0 to 5 are the outer ring and 6 to 8 the inner triangle, which points down. Each inner
 * point is joined to the three outer ones nearest to it: 6, at the bottom, to 2, 3 and 4. Changing
 * the size of the first ring shifts the numbers of the second and so breaks the list of edges.
 */
export const constructionSet = model(
  [...ringOf(6, 28), ...ringOf(3, 16, 180)],
  '0-1 1-2 2-3 3-4 4-5 5-0 6-7 7-8 8-6 6-2 6-3 6-4 7-4 7-5 7-0 8-0 8-1 8-2',
);
/**
 * Points 0 to 2 are on the floor, 3 to 5 stand above them in the same order, and 6 and 7 form the
 * ridge of the roof.
 */
const house = model(
  [
    [-20, 22],
    [8, 26],
    [24, 12],
    [-20, -6],
    [8, -2],
    [24, -14],
    [-4, -26],
    [12, -34],
  ],
  '0-1 1-2 0-3 1-4 2-5 3-4 4-5 3-6 4-6 6-7 5-7',
);
/**
 * The highlight scales with the bubble and sits up and to the left: for a radius of 10 it is 3.5
 * off the centre in both directions.
 */
const bubble = (x: number, y: number, radius: number): N[] => [
  el(x, y, radius, radius, '#bdefff', {o: 0.75, s: '#7fd6f7', w: 1.6}),
  el(x - radius * 0.35, y - radius * 0.35, radius * 0.28, radius * 0.2, C.white),
];
/**
 * Point 3 lies inside the triangle of the first three and is joined to each of them, so the model
 * reads as a solid. The bubbles are listed last and float in front.
 */
const bubbles = [
  ...model(
    [
      [-22, 20],
      [14, 20],
      [-4, -16],
      [6, 4],
    ],
    '0-1 1-2 2-0 0-3 1-3 2-3',
  ),
  ...bubble(24, -14, 10),
  ...bubble(-25, -14, 7),
  ...bubble(31, 8, 5),
];
/**
 * The small shadow is painted before the prize, so the thing seems to stand on it. The prizes are
 * placed about the middle of the card, near (42.5, 32).
 */
const prize = (kids: N[], ground: string): Picture => ({
  w: 85,
  h: 65,
  kids: [rc(0, 0, 85, 65, 12, ground), el(42.5, 55, 30, 5, C.night, {o: 0.1}), ...kids],
});
/** Outfits are drawn at their place on the body: the point (x, y) of the drawing is moved to `at`. */
const worn = (x: number, y: number, size: number, kids: N[], at: Point) =>
  put(at[0] - x * size, at[1] - y * size, kids, size);

/** A large picture that presents one of the sets, with a close button on its lower edge. */
function introduction(title: string, lines: string[], kids: N[]): Picture {
  // Centres the words on the card and makes them smaller if they would be wider than 250, which
  // leaves 25 on both sides. A title 300 wide at size 23 comes out at about 19; a short one keeps
  // its size.
  const fitted = (words: string, y: number, size: number, colour: string) =>
    letter(words, 150, y, Math.min(size, (size * 250) / widthOf(words, size)), colour);
  // The close button has its centre at 254.5 and a radius of 15, so it ends exactly at the
  // picture's 269.5 and hangs over the card's lower edge at 252. The lines have their baselines at
  // 205 and 225; a third at 245 would run into the button, whose top is at 239.5.
  return {
    w: 300,
    h: 269.5,
    kids: [
      rc(0, 4, 300, 248, 22, DARK),
      rc(0, 0, 300, 248, 22, CREAM),
      sh('M0 58V22Q0 0 22 0H278Q300 0 300 22V58Q150 72 0 58Z', RED),
      spark(24, 22, 6, GOLD),
      spark(277, 30, 8, GOLD),
      el(150, 128, 96, 54, '#ffe9b8'),
      put(150, 126, kids, 1.75),
      fitted(title, 40, 23, C.white),
      ...lines.map((text, i) => fitted(text, 205 + i * 20, 14.5, C.body)),
      el(150, 254.5, 15, 15, C.white),
      glyph('close', 150, 254.5, 20, RED),
    ],
  };
}

// ───── Tasks, achievements ─────

/** A red board with a cream sheet on it, under a striped roof. */
const board = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [
    rc(0, 22, w, h - 22, 24, DARK),
    rc(0, 18, w, h - 24, 24, RED),
    ...awning(8, 14, w - 16, 10, 18),
    rc(2, 4, w - 4, 14, 7, C.yellow),
    rc(2, 4, w - 4, 4, 2, '#fff3b0'),
    ...[-1, 1].map(side => spark(w / 2 + side * (w / 2 - 26), 76, 7, GOLD)),
  ],
});

/**
 * Stands in for a metal while an achievement isn't reached, so it needs the same fields as the
 * entries of `metals`.
 */
const grey: Metal = {light: '#f1f3f9', rim: '#d5daea', face: '#b4bcd4', edge: '#b8c0d6', deep: '#98a1bd'};
/**
 * Both states share size and layout, so that the app can swap one for the other without a jump;
 * only the colours and the two sparks differ.
 */
const medal = (sign: Parameters<typeof glyph>[0], isReached: boolean): Picture => {
  const metal = isReached ? metals['A+'] : grey;
  const [colour, edge] = isReached ? [RED, DEEP] : ['#c9cfe0', '#aeb6cc'];
  // The ribbons come first so that the disc hides their upper ends. The sign is drawn twice, the
  // deep copy 6 lower, which at a scale of 0.43 leaves an edge of about 2.6.
  return {
    w: 125,
    h: 106,
    kids: [
      ...[26, -26].map(turn => put(62.5, 52, ribbonEnd(colour, edge), 0.34, turn)),
      put(62.5, 46, [...blankDisc(metal), glyph(sign, 0, 6, 104, metal.deep), glyph(sign, 0, 0, 104, C.white)], 0.43),
      ...(isReached ? [spark(12, 24, 8, C.yellow), spark(113, 36, 9, C.yellow)] : []),
    ],
  };
};
/**
 * The dots get their places from remainders: x stays between 28 and 247, y between 24 and 123,
 * within the tinted part at the top, whose sides end at 136. The fifth dot, with `i` = 4, is at
 * (52, 72).
 */
const achievementCard = (tint: string): Picture => ({
  w: 275,
  h: 430,
  kids: [
    rc(0, 6, 275, 424, 26, DARK),
    rc(0, 0, 275, 423, 26, RED),
    rc(9, 9, 257, 405, 19, CREAM),
    sh('M9 28Q9 9 28 9H247Q266 9 266 28V136Q137 176 9 136Z', tint),
    ...Array.from({length: 9}, (_, i) => el(28 + ((i * 61) % 220), 24 + ((i * 37) % 100), 2.4, 2.4, C.white, {o: 0.8})),
  ],
});
const thing = (kids: N[]): Picture => ({w: 50, h: 50, kids});

/**
 * Moves the point (60, 46) of the head to (28, 30), which is 2 below the middle of the round
 * frame. The scale of 0.4 occurs three times and has to stay the same in all of them, or the head
 * slides off.
 */
const helper = (who: Who): Picture => ({
  w: 56,
  h: 56,
  kids: [
    el(28, 28, 28, 28, C.yellow),
    el(28, 28, 25, 25, '#ffe9b8'),
    g(0, 0, [head(who)], {x0: 28 - 60 * 0.4, y0: 30 - 46 * 0.4, sc: 0.4}),
  ],
});

/**
 * The notches at the ends are cream discs, not holes. They pass for cut-outs on a cream ground,
 * but would show as discs on another one.
 */
const ticket: Picture = {
  w: 44,
  h: 30,
  kids: [
    g(
      22,
      15,
      [
        rc(2, 5, 40, 22, 5, '#d9890b'),
        rc(2, 3, 40, 22, 5, C.yellow),
        ...[2, 42].flatMap(x => [el(x, 14, 3.6, 3.6, CREAM)]),
        ln('M31 6V22', '#d9890b', 1.6, 0.6),
        star(17, 14.5, 5.5, RED),
      ],
      {rot: -8},
    ),
  ],
};

/**
 * The beam falls from 26 on the right to 34 on the left, towards the side with three coins. Both
 * pans hang 20 below their ends, at 54 and 46. To change the tilt, move the beam, the cords, the
 * pans and the coins together.
 */
const scales: N[] = [
  ln('M57.5 26V70', '#c07a2c', 5),
  ln('M24 34L91 26', '#e0a24e', 5),
  el(57.5, 24, 5, 5, C.yellow),
  rc(38, 68, 39, 8, 4, '#c07a2c'),
  ln('M24 34L12 54M24 34L36 54M91 26L79 46M91 26L103 46', '#c07a2c', 1.6),
  sh('M8 54H40Q37 64 24 64Q11 64 8 54Z', C.sky),
  sh('M75 46H107Q104 56 91 56Q78 56 75 46Z', C.sky),
  ...coin(17, 47, 7),
  ...coin(31, 47, 7),
  ...coin(24, 39, 7),
  ...coin(91, 38, 8),
];

/**
 * Built as soon as the module loads, lettering included, so the constants and helpers it uses must
 * stand above it. The introductions are separate entries per language rather than one drawing with
 * both. The podium numbers don't follow the crowns: `campaign_bg_7` has the metal of
 * `campaign_king_1`, and `campaign_bg_6` that of `campaign_king_2`.
 */
export const campaignPictures = {
  campaign_bg_1: fair(540, 812, 0.3),
  campaign_bg_wide: fair(1228, 768, 0.42),
  campaign_stall: stall(),
  campaign_bg_2: tabs(false),
  campaign_bg_3: tabs(true),
  campaign_bg_6: podium(metals.A),
  campaign_bg_7: podium(metals['A+']),
  campaign_bg_8: podium(metals.B),
  campaign_king_1: king(metals['A+'], RED),
  campaign_king_2: king(metals.A, C.sky),
  campaign_king_3: king(metals.B, C.green),
  campaign_rank_title: ribbon,
  campaign_btn_1: {w: 161, h: 67, kids: btn(161, 67, RED, 7)},
  campaign_btn_2: {w: 65, h: 24, kids: btn(65, 24, RED, 2.5)},
  campaign_button: {w: 215, h: 50, kids: btn(215, 50, C.yellow, 5)},
  campaign_button1: {w: 75, h: 34, kids: btn(75, 34, C.yellow, 4)},
  campaign_button2: {w: 75, h: 34, kids: btn(75, 34, '#d5daea', 4)},
  campaign_reward_1: prize([put(42.5, 32, constructionSet, 0.92)], '#ffe9b8'),
  campaign_reward_2: prize([put(41, 35, house, 0.9)], '#dff1ff'),
  campaign_reward_3: prize([put(41, 32, bubbles, 0.95)], '#dcfbee'),
  campaign_reward_5: prize([worn(60, 47, 0.88, roundGlasses(C.red).flat(), [42.5, 32])], '#ffe3dd'),
  campaign_reward_6: prize([worn(60, 119, 0.78, coatOf(festiveCoat('#f0503c')), [42.5, 32])], '#fff3c9'),
  campaign_creator1_zh: introduction('Zometool Creator1', ['拼出房子、桥和星星', '在动手中认识立体图形'], house),
  campaign_creator1_en: introduction(
    'Zometool Creator1',
    ['Build houses, bridges and stars,', 'and get to know solid shapes'],
    house,
  ),
  campaign_supplement_zh: introduction('Zometool 泡泡装', ['把模型浸进泡泡水', '看看会出现什么形状'], bubbles),
  campaign_supplement_en: introduction(
    'Zometool Bubbles',
    ['Dip your model into soapy water:', 'which shapes will you see?'],
    bubbles,
  ),
  campaign_game: {w: 115, h: 90, kids: [rc(0, 0, 115, 90, 14, '#ffe9b8'), ...scales]},
  campaign_task: board(375, 420),
  campaign_task_wide: board(425, 500),
  campaign_rewards_wide: board(530, 400),
  campaign_ticket: ticket,
  campaign_trophy: {w: 34, h: 32, kids: [put(17, 16, trophy, 0.66)]},
  campaign_helper_1: helper('red'),
  campaign_helper_2: helper('green'),
  campaign_helper_3: helper('blue'),
  campaign_card_1: achievementCard('#ffd9a1'),
  campaign_card_2: achievementCard('#ffc4b8'),
  campaign_card_3: achievementCard('#c9ecff'),
  campaign_medal_1a: medal('play', false),
  campaign_medal_1b: medal('play', true),
  campaign_medal_2a: medal('star', false),
  campaign_medal_2b: medal('star', true),
  campaign_medal_3a: medal('heart', false),
  campaign_medal_3b: medal('heart', true),
  campaign_coin: thing([...coin(17, 31, 13), ...coin(33, 32, 13), ...coin(25, 17, 13)]),
  campaign_bag: thing([worn(66, 118.5, 0.72, satchel('#d99a5f', C.red).flat(), [25, 25])]),
  campaign_shoe: thing([worn(60, 173, 0.72, trainers(C.red).flat(), [25, 28])]),
  campaign_cap: thing([worn(60, 32, 0.58, cap(C.red, C.yellow).flat(), [25, 25])]),
} satisfies Record<string, Picture>;
