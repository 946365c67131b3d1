import {C, el, ln, type N, rc, sh, shade} from '../../../art/kit';
import {ball} from '../../../art/items';
import type {Kind} from '../../shapes';
import type {Maker} from '../Maker';
import {anyFormByHardness, type Form} from '../shared/forms';
import {cuboid} from './blocks';
import {among, howMany, kindCards, kindOfThing, sortKinds, whichKind, whichThing} from './lookalikes';
import {tint} from './plane';

const WOOD = '#e0a263';

/** Centred on (0, 0). */
const block = (w: number, h: number, depth: number, colour: string) =>
  cuboid(0.21 * depth - w / 2, 0.18 * depth - h / 2, w, h, depth, colour, 0.6);
const tube = (radius: number, half: number, colour: string, lid = tint(colour, 0.5)): N[] => [
  el(0, half, radius, radius * 0.36, colour),
  rc(-radius, -half, 2 * radius, 2 * half, 0, colour),
  rc(-radius * 0.7, -half, radius * 0.22, 2 * half + radius * 0.12, 1, C.white, {o: 0.3}),
  el(0, -half, radius, radius * 0.36, lid, {s: shade(colour), w: 0.6}),
];
const globe = (radius: number, colour: string): N[] => [
  el(0, radius, radius * 0.75, radius * 0.13, C.night, {o: 0.16}),
  el(0, 0, radius, radius, shade(colour, 0.28)),
  el(-radius * 0.08, -radius * 0.09, radius * 0.87, radius * 0.87, colour),
  el(-radius * 0.26, -radius * 0.3, radius * 0.48, radius * 0.46, tint(colour, 0.2)),
  el(-radius * 0.38, -radius * 0.44, radius * 0.2, radius * 0.17, C.white, {o: 0.75}),
];

const dice: N[] = [
  block(25, 25, 25, '#f3f1ff'),
  ...[-1, 0, 1].map(i => el(5.25 + 6.5 * i, 4.5 + 6.5 * i, 2.4, 2.4, C.ink)),
  el(0, -12.5, 3.6, 1.9, C.red),
  el(-14.5, -6, 1.3, 2.2, C.ink),
  el(-10.5, 6, 1.3, 2.2, C.ink),
];
const gift: N[] = [
  block(25, 25, 25, C.pink),
  sh('M3 17V-8L-7.5 -17H-3L7.5 -8V17Z', C.yellow),
  ln('M0 -12.5Q-9 -22 -7 -13ZM0 -12.5Q9 -22 8 -13Z', C.amber, 2),
];
const toyBlock: N[] = [
  block(25, 25, 25, C.green),
  rc(-4, -4.75, 18.5, 18.5, 3, C.white),
  ln('M0.5 10L5.25 -1L10 10M2.5 6.5H8', C.red, 2.2),
];
const book: N[] = [
  block(23, 33, 10, C.sky),
  sh('M-8.8 -15.2L-11.8 -17.8H9L12 -15.2Z', C.white),
  rc(-5, -9, 14, 7, 1.5, C.white),
  ln('M-4 4H8M-4 9H4', C.white, 1.6),
];
const tissues: N[] = [
  block(31, 13, 17, C.teal),
  el(0, -6.5, 8, 1.5, shade(C.teal, 0.5)),
  sh('M-6 -6.5L-9 -16Q-3 -13 0 -17Q4 -13 8 -15L6 -6.5Z', C.white, {s: C.line, w: 0.6}),
  ...[-5, 3.5, 12].map(x => el(x, 3.3, 2.3, 2.3, C.white)),
];
const fridge: N[] = [
  block(18, 33, 14, '#bfe6ff'),
  ln('M-6 -2H12', C.mute, 0.8),
  ln('M-2.5 -10V-5.5M-2.5 2V9', C.mute, 1.6),
  el(7, -8, 1.8, 1.8, C.red),
];
const drum: N[] = [
  ...tube(17, 9, C.red, '#fff3dc'),
  ln('M-16 -4L-11 12L-5.5 -1.5L0 13.5L5.5 -1.5L11 12L16 -4', C.yellow, 1.5),
];
const tin: N[] = [
  ...tube(11, 14, C.green, C.cloudEdge),
  el(0, -14, 3.5, 1.4, 'none', {s: C.mute, w: 0.9}),
  el(1, 4, 5.5, 5.5, C.orange),
  sh('M1 -1Q3 -6 7 -4Q5 0 1 -1Z', C.white),
];
const log: N[] = [
  ...tube(13, 12, '#b97b4b', tint(WOOD)),
  ...[8.5, 4].map(radius => el(0, -12, radius, radius * 0.36, 'none', {s: WOOD, w: 0.9})),
  ln('M-2 -3V6M4 2V13M9 -4V4', '#9a5b2c', 1.2),
];
const orange: N[] = [
  ...globe(16, C.orange),
  sh('M1 -13Q6 -21 13 -17Q9 -10 1 -13Z', C.green),
  el(1, -13, 1.4, 1.2, '#9a5b2c'),
];
const tennisBall: N[] = [...globe(16.5, '#b9e04a'), ln('M-11 -11Q0 0 -11 11M11 -11Q0 0 11 11', C.white, 1.8)];

const brick: Kind = {
  name: {zh: '长方体', en: 'cuboid'},
  looks: [
    colour => [block(31, 14, 15, colour)],
    colour => [block(15, 32, 14, colour)],
    colour => [block(28, 7, 24, colour)],
  ],
  things: [book, tissues, fridge],
};
const cube: Kind = {
  name: {zh: '正方体', en: 'cube'},
  looks: [25, 21, 18].map(edge => colour => [block(edge, edge, edge, colour)]),
  things: [dice, gift, toyBlock],
  also: [brick],
};
const cylinder: Kind = {
  name: {zh: '圆柱', en: 'cylinder'},
  looks: [colour => tube(12, 13, colour), colour => tube(17, 7, colour), colour => tube(7.5, 16, colour)],
  things: [drum, tin, log],
};
const sphere: Kind = {
  name: {zh: '球', en: 'sphere'},
  looks: [17, 14, 12].map(radius => colour => globe(radius, colour)),
  things: [ball, orange, tennisBall],
};

const whichRolls: Form = (random, hard) => ({
  ask: {zh: '哪个最容易滚动？', en: 'Which one rolls most easily?'},
  show: [],
  ...kindCards(random, hard, [random.pick([sphere, cylinder]), cube, brick]),
});

const solids = [cube, brick, cylinder, sphere];
const any = among(solids, solids);
const forms = [whichKind, whichThing, kindOfThing, howMany, sortKinds, sortKinds].map(form => form(any));
/** A cube is a cuboid too, so both are offered only where the cube is asked for. */
const whichIsCube = whichKind(random => [cube, brick, random.pick([cylinder, sphere])]);

export const solid: Maker = random => anyFormByHardness(random, [...forms, whichRolls, whichIsCube]);
