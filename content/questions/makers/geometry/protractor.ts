/*
 * Makes questions in which an angle is read from a protractor or an arm is chosen to make one. The
 * instrument and its two scales are built once, when the module loads, and every question reuses
 * them. Readings become directions, anticlockwise from the right, through `directionOf`, and all
 * arms start at `MIDDLE`. `onProtractor` then puts the drawing between the instrument and the
 * numbers, so an arm never hides a number.
 */
import {C, el, g, ln, type N, rc, sh, tx} from '../../../art/kit';
import {squareAt} from '../../groups';
import type {Random} from '../../Random';
import {byKeys, byPlacingOne} from '../shared/answering';
import type {Form} from '../shared/forms';
import {range} from '../shared/lists';
import {marker} from '../shared/options';
import {ground} from '../shared/pictures';
import {inBoth, nthPlace} from '../shared/words';
import {slot} from './boards';
import {angleMark} from './corners';
import {arc, dashed, path, type Point, polar} from './plane';

const MIDDLE: Point = [160, 176];
const RADIUS = 146;
/**
 * The patches behind the numbers share this colour with the instrument, so they show only where an
 * arm passes.
 */
const GLASS = '#ffffff';
export const DEGREES = inBoth('°');

/**
 * Marks run inwards from the radius `from`, at both ends of the half circle too. `step` must
 * divide 180: a step of 5 gives 37 marks.
 */
const ticks = (step: number, from: number, length: number) =>
  range(180 / step + 1)
    .map(i => path([polar(MIDDLE, from, i * step), polar(MIDDLE, from - length, i * step)]))
    .join('');

/**
 * Painted from back to front. The longer, darker marks at each 10° come after those at 5° and
 * cover them where they meet.
 */
const body: N[] = [
  sh(`${path([...range(61).map(i => polar(MIDDLE, RADIUS, 3 * i)), [14, 190], [306, 190]])}Z`, GLASS, {s: C.sky, w: 2}),
  ln(ticks(5, RADIUS, 6), C.mute, 1),
  ln(ticks(10, RADIUS, 9), C.ink, 1.3),
  ln(path(arc(MIDDLE, 116, 0, 180)), C.lilac, 1),
  ln(path([polar(MIDDLE, 92, 0), polar(MIDDLE, 92, 180)]), C.line, 1),
];

/** A number of a scale, on a patch that keeps it readable where an arm passes beneath. */
function scaleNumber(number: number, direction: number, reach: number, colour: string, rot = 0): N {
  const [x, y] = polar(MIDDLE, reach, direction);
  // Half the width of the patch, by the number of digits: 180 gets a patch 19.8 wide.
  const half = 3.3 * String(number).length;
  return g(x, y, [rc(x - half, y - 5.5, 2 * half, 11, 3, GLASS), tx(number, x, y, 11, colour)], {rot});
}
// The inner numbers lie along the radius, as they would not fit side by side.
const scales: N[] = [
  ...range(19).map(i => scaleNumber(10 * i, 180 - 10 * i, 127, C.ink)),
  ...range(19).map(i => scaleNumber(10 * i, 10 * i, 105, C.violet, (i > 9 ? 180 : 0) - 10 * i)),
];

/** Where an arm points that reads `degrees` on the scale starting at the left, or on the one starting at the right. */
const directionOf = (degrees: number, fromLeft: boolean) => (fromLeft ? 180 - degrees : degrees);
/**
 * Arms reach 9 units past the rim, so their ends can be seen against the marks.
 */
const armEnd = (direction: number) => polar(MIDDLE, RADIUS + 9, direction);
const onProtractor = (random: Random, drawing: N[]) => [
  ground(random),
  ...body,
  ...drawing,
  ...scales,
  el(...MIDDLE, 4, 4, C.ink),
];

function measured(random: Random, one: number, other: number, mistakes: number[]) {
  // `one` and `other` are directions, not readings. Their order doesn't matter, since the size is
  // an absolute difference and the mark starts at the smaller.
  const degrees = Math.abs(one - other);
  const colour = random.pick([C.red, C.orange, C.teal]);
  return {
    ask: {zh: '这个角是多少度？', en: 'How many degrees is this angle?'},
    show: onProtractor(random, [
      angleMark(MIDDLE, Math.min(one, other), degrees, 36, colour),
      ln(path([armEnd(one), MIDDLE, armEnd(other)]), colour, 2.6),
    ]),
    ...byKeys(random, degrees, mistakes, {unit: DEGREES, step: 10}),
  };
}

const readAngle: Form = (random, hard) => {
  // Easy angles are tens from 20° to 160°, hard ones steps of five from 15° to 165°.
  const degrees = hard < 0.6 ? 10 * random.whole(2, 16) : 5 * random.whole(3, 33);
  // The harder the question, the more often the angle starts from the right. The mistake offered
  // is the reading on the wrong scale, such as 110 for 70.
  const fromLeft = random.part() > hard * 0.7;
  return measured(random, directionOf(0, fromLeft), directionOf(degrees, fromLeft), [180 - degrees]);
};

/** In hard questions neither arm lies on zero. */
const readBetween: Form = (random, hard) => {
  if (hard < 0.6) return readAngle(random, hard);
  // The mistakes are what the second arm alone reads on either scale. From 20 to 80 the angle is
  // 60°, and the mistakes are 80 and 100.
  const from = 10 * random.whole(1, 6);
  const to = from + 10 * random.whole(3, 11);
  return measured(random, 180 - from, 180 - to, [to, 180 - to]);
};

const drawArm: Form = (random, hard) => {
  // The outer two offers add up to 180, so reading the wrong scale for one leads to the other.
  // With 50 the middle one can only be 90, which gives 50, 90 and 130.
  const least = 10 * random.whole(2, 5);
  // 40° apart at least, or the targets would overlap.
  const offers = [least, 10 * random.whole(least / 10 + 4, 14 - least / 10), 180 - least];
  // An index into the offers. Directions and targets are mapped from them in the same order, so it
  // marks the right target as well.
  const right = random.whole(0, 2);
  const fromLeft = random.part() > hard * 0.7;
  const directions = offers.map(degrees => directionOf(degrees, fromLeft));
  const targets = directions.map((direction, i) => ({
    ...squareAt(...polar(MIDDLE, 70, direction), 36),
    label: nthPlace(i),
  }));
  return {
    ask: {
      zh: `要画${offers[right]}°的角，把星星放在另一条边上`,
      en: `Put the star on the arm that makes ${offers[right]}°.`,
    },
    show: onProtractor(random, [
      ...directions.map(direction => dashed(MIDDLE, armEnd(direction), C.red, 1.8)),
      ln(path([MIDDLE, armEnd(directionOf(0, fromLeft))]), C.red, 3.5),
      ...targets.map(slot),
    ]),
    ...byPlacingOne(marker, targets, right),
  };
};

export const protractorForms = [readAngle, readBetween, drawArm];
