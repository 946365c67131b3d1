import {C, ln, type N, shade, tx} from '../../../art/kit';
import {inset, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {byKeys, byPictureCard, byWordCard} from '../shared/answering';
import {type Form, makerOf} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {withArticle} from '../shared/words';
import {sorted} from './boards';
import {angleCard, angleMark, drawAngle, firstAngles, turnFor} from './corners';
import {lineForms} from './lines';
import {figure, fitted, paints, path, type Point, polar, radians} from './plane';
import {DEGREES, protractorForms} from './protractor';

/** `seen` are degrees that the eye can tell, `written` those given as a number. */
const kinds = [
  {name: {zh: '锐角', en: 'acute'}, seen: [25, 35, 45, 55, 65], written: range(80, 10)},
  {name: {zh: '直角', en: 'right'}, seen: [90], written: [90]},
  {name: {zh: '钝角', en: 'obtuse'}, seen: [115, 125, 135, 145, 155], written: range(89, 91)},
  {name: {zh: '平角', en: 'straight'}, seen: [180], written: [180]},
];
/** Acute and obtuse angles are asked twice as often, as the others have one size only. */
function threeKinds(random: Random) {
  const wanted = kinds[random.pick([0, 0, 1, 2, 2, 3])]!;
  const others = kinds.filter(kind => kind !== wanted);
  return [wanted, ...some(random, others, 2)];
}
const markOf = (degrees: number) => (degrees === 90 ? 'square' : 'arc');
const degreeTile = (degrees: number) => ({value: `${degrees}°`});

const nameAngle: Form = (random, hard) => {
  const offered = threeKinds(random);
  const degrees = random.pick(offered[0]!.seen);
  const look = {turn: turnFor(random, hard), colour: random.pick(paints), arm: 130, mark: markOf(degrees)} as const;
  const names = offered.map(({name}) => name);
  return {
    ask: {zh: '这是什么角？', en: 'What kind of angle is this?'},
    show: [ground(random), ...drawAngle(degrees, inset(wholePicture, 30), look)],
    ...byWordCard(random, names),
  };
};

const nameDegrees: Form = random => {
  const offered = threeKinds(random);
  const degrees = random.pick(offered[0]!.written);
  const names = offered.map(({name}) => name);
  return {
    ask: {zh: `${degrees}°的角是什么角？`, en: `What kind of angle is ${degrees}°?`},
    show: [],
    ...byWordCard(random, names),
  };
};

const whichAngle: Form = (random, hard) => {
  const offered = threeKinds(random);
  const {zh, en} = offered[0]!.name;
  const colours = random.shuffled(paints);
  const pictures = offered.map(({seen}, i) => {
    const degrees = random.pick(seen);
    return angleCard(random, hard, degrees, colours[i]!, markOf(degrees));
  });
  return {
    ask: {zh: `哪个是${zh}？`, en: `Which one is ${withArticle(en)} angle?`},
    show: [],
    ...byPictureCard(random, pictures),
  };
};

const sortAngles: Form = (random, hard) => {
  const bins = kinds.slice(0, 3).map(({name, seen, written}) => {
    const count = random.whole(1, 2);
    const pieces =
      hard < 0.5
        ? some(random, seen, count).map(degrees => ({
            show: angleCard(random, 1, degrees, random.pick(paints), markOf(degrees)),
          }))
        : some(random, written, count).map(degreeTile);
    return {label: name, pieces};
  });
  return {ask: {zh: '把这些角分分类', en: 'Sort the angles into the boxes.'}, ...sorted(random, bins)};
};

/** A triangle true to its angles: at the left, at the right, at the top. An empty label leaves a corner unmarked. */
function drawTriangle(random: Random, angles: number[], labels: string[], hasEqualLegs = false): N[] {
  const [left, right, top] = angles as [number, number, number];
  const leg = (100 * Math.sin(radians(right))) / Math.sin(radians(top));
  const corners = fitted([[0, 0], [100, 0], polar([0, 0], leg, left)], inset(wholePicture, 18));
  const turns = [0, 180 - right, 180 + left];
  const colour = random.pick(paints);
  const marks = corners.flatMap((corner, i) => {
    const [degrees, turn, label] = [angles[i]!, turns[i]!, labels[i]!];
    const reach = Math.max(36, 16 / Math.sin(radians(degrees / 2)));
    const isAsked = label === '?';
    const mark = angleMark(corner, turn, degrees, 18, isAsked ? C.violet : shade(colour), degrees === 90 && !isAsked);
    const words = tx(label, ...polar(corner, reach, turn + degrees / 2), isAsked ? 20 : 15, isAsked ? C.violet : C.ink);
    return label ? [mark, words] : [];
  });
  const legTicks = [left, 180 - right].map((direction, i) => {
    const middle: Point = [(corners[i]![0] + corners[2]![0]) / 2, (corners[i]![1] + corners[2]![1]) / 2];
    return ln(path([polar(middle, 6, direction + 90), polar(middle, -6, direction + 90)]), C.ink, 2);
  });
  return [ground(random), figure(corners, colour), ...marks, ...(hasEqualLegs ? legTicks : [])];
}

/** None below 30°, so that each corner has room for its number. */
function threeAngles(random: Random, hard: number) {
  const step = [10, 5, 1][Math.floor(hard * 3)]!;
  const between = (least: number, most: number) =>
    step * random.whole(Math.ceil(least / step), Math.floor(most / step));
  const one = random.part() < 0.2 ? 90 : between(30, 80);
  const other = between(35, Math.min(80, 140 - one));
  return [...random.shuffled([one, other]), 180 - one - other];
}

const thirdAngle: Form = (random, hard) => {
  const angles = threeAngles(random, hard);
  const asked = random.whole(0, 2);
  const answer = angles[asked]!;
  const labels = angles.map((degrees, i) => (i === asked ? '?' : `${degrees}°`));
  return {
    ask: {zh: '三角形的第三个角是多少度？', en: 'How many degrees is the third angle?'},
    show: drawTriangle(random, angles, labels),
    ...byKeys(random, answer, [180 - answer], {unit: DEGREES, step: 10}),
  };
};

const isosceles: Form = (random, hard) => {
  const base = hard < 0.5 ? 5 * random.whole(6, 14) : random.whole(30, 70);
  const top = 180 - 2 * base;
  const asksTop = random.part() > hard * 0.7;
  return {
    ask: {zh: '这是等腰三角形，“?”处是多少度？', en: 'The triangle is isosceles. Find the angle marked “?”.'},
    show: drawTriangle(random, [base, base, top], asksTop ? [`${base}°`, '', '?'] : ['', '?', `${top}°`], true),
    ...byKeys(random, asksTop ? top : base, asksTop ? [180 - base, base] : [180 - top, top], {unit: DEGREES, step: 10}),
  };
};

/** The spare angle equals none of the three, so no other three add up to 180°. */
const buildTriangle: Form = (random, hard) => {
  const step = hard < 0.5 ? 10 : 5;
  const small = step * random.whole(20 / step, 40 / step);
  const middle = small + step * random.whole(1, 20 / step);
  const angles = [small, middle, 180 - small - middle];
  const spare = random.pick(angles.flatMap(each => [each - 10, each + 10]).filter(each => !angles.includes(each)));
  return {
    ask: {zh: '哪三个角能组成一个三角形？放进去', en: 'Put in the three angles that make a triangle.'},
    ...sorted(
      random,
      [{label: {zh: '三角形的三个角', en: 'angles of a triangle'}, pieces: angles.map(degreeTile)}],
      [degreeTile(spare)],
    ),
  };
};

export const angle = makerOf({
  ...firstAngles,
  10: protractorForms,
  kind: [nameAngle, nameAngle, nameDegrees, whichAngle, sortAngles, sortAngles],
  tri: [thirdAngle, thirdAngle, isosceles, buildTriangle],
  line: lineForms,
});
