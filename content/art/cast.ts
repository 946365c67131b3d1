// The five friends, in a box of 120 × 187 units: mirrored at x = 60, feet on y = 181, ears up to y = −5.
import {type Coat, type Mood, type Who, coats, head} from './heads';
import {C, el, g, ln, rc, sh, shade, two, type N} from './kit';

export {friends, head, type Mood, type Who} from './heads';

const SHOULDER = {x: 36, y: 108};
/** A raised arm leans outwards, so that the hand shows beside the head. */
const lean = (turn: number) => (turn > 100 ? 100 + (turn - 100) * 0.6 : turn);

/** The left arm turned about its shoulder: 22 hangs, 120 points out, 150 waves. */
export function arm(who: Who, turn = 22): N {
  const {fur, edge} = coats[who];
  const limb = (colour: string): N =>
    who === 'blue'
      ? sh('M27 107C27 99 45 99 46 108C48 121 44 139 37 147C28 139 25 119 27 107Z', colour)
      : rc(28, 100, 16, 43, 8, colour);
  // Below and towards the body, the darker edge sets the arm off against fur of its own colour.
  const {x, y} = SHOULDER;
  const rot = lean(turn);
  return g(0, 0, [g(x, y, [limb(edge)], {rot, x0: 1.2, y0: 1.8}), g(x, y, [limb(fur)], {rot})]);
}
/** Where the left hand is when the arm is turned; the right one is its mirror image. */
export function hand(turn: number): {x: number; y: number} {
  const angle = (lean(turn) * Math.PI) / 180;
  return {x: SHOULDER.x - 27 * Math.sin(angle), y: SHOULDER.y + 27 * Math.cos(angle)};
}
export const leg = (who: Who): N => {
  const {fur, edge, foot}: Coat = coats[who];
  return g(47, 155, [
    rc(38, 150, 18, 26, 9, fur),
    el(45, 174.5, 15, 8.2, foot?.edge ?? edge),
    el(45, 172.3, 15, 7.7, foot?.fur ?? fur),
  ]);
};

const tails: Partial<Record<Who, N>> = {
  red: g(82, 152, [
    sh('M78 158C92 164 108 158 113 142C118 126 112 112 104 108C104 122 94 136 80 140Z', coats.red.edge),
    sh('M78 155C92 161 107 155 112 140C117 125 112 112 104 108C104 121 94 134 80 138Z', coats.red.fur),
    sh(
      'M113.5 131C115 121 110 111 104 108C104 114 102.5 119 99.5 123.5Q104 123 106 127Q110 126 113.5 131Z',
      coats.red.inner,
    ),
  ]),
  orange: g(82, 152, [
    ln('M82 152C96 158 106 150 104 134', coats.orange.fur, 6),
    el(104, 128, 8.5, 10.5, coats.orange.edge),
    el(103, 126.5, 7, 8.5, '#f9b061'),
  ]),
  rabbit: g(82, 152, [el(89, 149, 9, 9, coats.rabbit.edge), el(89, 147.5, 8.5, 8, coats.rabbit.fur)]),
};
export const tail = (who: Who): N[] => (tails[who] ? [tails[who]] : []);

const feathers = ln('M50 128Q53 132 56 128M64 128Q67 132 70 128M57 138Q60 142 63 138', '#9fd4fb', 2.2);
export const torso = (who: Who): N[] => {
  const {fur, edge, belly} = coats[who];
  return [
    el(60, 134, 31.5, 32, edge),
    sh('M60 88C78 90 91.5 112 91.5 131C91.5 150 79 163 60 163C41 163 28.5 150 28.5 131C28.5 112 42 90 60 88Z', fur),
    el(60, 138, 19.5, 19, belly),
    ...(who === 'blue' ? [feathers] : []),
  ];
};

export const scarf = (who: Who): N => {
  const {scarf: wool} = coats[who];
  return g(60, 98, [
    sh('M69 104L82 103Q86 115 84 126Q78 129.5 72 127Q73 115 69 104Z', shade(wool, 0.26)),
    sh('M34 95Q60 104 86 95Q91 102 86 108Q60 119 34 108Q29 102 34 95Z', shade(wool)),
    sh('M34 94Q60 102 86 94Q90.5 100 86 105.5Q60 116 34 105.5Q29.5 100 34 94Z', wool),
  ]);
};

/** `left` and `right` turn the arms, `tilt` the head, all in degrees. `cloth` is worn over the torso. */
export const cast = (who: Who, mood: Mood = 'happy', left = 22, right = 22, tilt = 0, cloth: N[] = []): N =>
  g(60, 181, [
    el(60, 181.5, 37, 4.5, C.night, {o: 0.16}),
    ...tail(who),
    ...two(leg(who)),
    ...torso(who),
    ...cloth,
    arm(who, left),
    g(0, 0, [arm(who, right)], {flip: 60}),
    scarf(who),
    head(who, mood, tilt),
  ]);

/** Head and shoulders in a box of 84 × 104 units, as the small portraits show them. */
export const bust = (who: Who, mood: Mood = 'happy', cloth: N[] = [], hat: N[] = []): N =>
  g(0, 0, [...torso(who), ...two(arm(who)), ...cloth, head(who, mood), ...hat], {x0: 0.6, y0: 5.7, sc: 0.69});
