/*
 * Makes questions about parallel and perpendicular lines. A relation couples its name with a
 * function that lays out two lines as four ends around the origin, level at first. `drawPair`
 * turns these ends, fits them to a box and draws them, and all forms but `findLine` use it.
 * `findLine` lays out four lettered lines itself and sends them through the same turning and
 * fitting. For the card questions the right relation stands first in its list.
 */
import {C, ln, type N, tx} from '../../../art/kit';
import {inset, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {byPictureCard, byWordCard} from '../shared/answering';
import {type Form, grown} from '../shared/forms';
import {some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {sorted} from './boards';
import {cardInside} from './corners';
import {fitted, paints, path, type Point, polar, turned} from './plane';

const through = (point: Point, degrees: number, half = 50) => [
  polar(point, -half, degrees),
  polar(point, half, degrees),
];

/** `pair` gives the four ends of two lines. */
const parallel = {
  name: {zh: '互相平行', en: 'parallel'},
  // The second line is 22 to 42 units away, so the two stay apart, and it is shifted sideways so
  // that their ends seldom line up.
  pair: (random: Random) => [...through([0, 0], 0), ...through([random.whole(-12, 12), random.whole(22, 42)], 0)],
};
const perpendicular = {
  name: {zh: '互相垂直', en: 'perpendicular'},
  // The upright reaches 42 units both ways from a middle at most 30 above the level line, so the
  // two cross in every case.
  pair: (random: Random) => [...through([0, 0], 0), ...through([random.whole(-25, 25), random.whole(-30, 0)], 90, 42)],
};
const neither = {
  name: {zh: '都不是', en: 'neither'},
  // The crossing slants are at least 35° away from a right angle. In the other case the second
  // line starts 34 units off and comes no nearer than about 15, so no crossing shows.
  pair: (random: Random) => [
    ...through([0, 0], 0),
    // They cross at a slant, or would meet beyond the picture.
    ...(random.part() < 0.5
      ? through([0, 0], random.pick([40, 55, 125, 140]))
      : through([0, 34], random.pick([-22, 22]))),
  ],
};
const relations = [parallel, perpendicular, neither];
type Relation = typeof parallel;

function drawPair(random: Random, hard: number, {pair}: Relation, colour: string, box: Box = cardInside): N[] {
  // Turning comes before fitting, because it changes the width and height that have to fit. Steps
  // of 15° up to 165° are enough, as a line looks the same after half a turn.
  const ends = fitted(turned(pair(random), hard < 0.3 ? random.pick([0, 90]) : 15 * random.whole(0, 11)), box);
  return [ends.slice(0, 2), ends.slice(2)].map(line => ln(path(line), colour, 4));
}

const whichPair: Form = (random, hard) => {
  // `neither` is added after the shuffle, so it is never the relation that is asked for.
  const order = [...random.shuffled([parallel, perpendicular]), neither];
  const {zh, en} = order[0]!.name;
  const colours = random.shuffled(paints);
  const pictures = order.map((relation, i) => drawPair(random, hard, relation, colours[i]!));
  return {
    ask: {zh: `哪两条直线${zh}？`, en: `Which two lines are ${en}?`},
    show: [],
    ...byPictureCard(random, pictures),
  };
};

const namePair: Form = (random, hard) => {
  // The first relation is the one drawn, and the names keep this order, so the first name is the
  // right one.
  const order = random.shuffled(relations);
  const names = order.map(({name}) => name);
  return {
    ask: {zh: '这两条直线平行、垂直，还是都不是？', en: 'Are these lines parallel, perpendicular or neither?'},
    show: [ground(random), ...drawPair(random, hard, order[0]!, random.pick(paints), inset(wholePicture, 22))],
    ...byWordCard(random, names),
  };
};

/** Line a, and three more: one parallel to it, one perpendicular, one at a slant. */
const findLine: Form = (random, hard) => {
  // Puts the perpendicular line on the left or the right, with the slanted one opposite.
  const side = random.pick([-1, 1]);
  const lines = [
    through([0, 26], 0, 95),
    through([0, -26], 0, 95),
    through([-42 * side, 0], 90, 62),
    through([36 * side, 0], 90 + side * random.pick([-35, 30]), 70),
  ];
  // The third point of each line carries its letter.
  const lettered = lines.flatMap(([from, to]): Point[] => {
    const beyond = 1 + 12 / Math.hypot(to![0] - from![0], to![1] - from![1]);
    return [from!, to!, [from![0] + (to![0] - from![0]) * beyond, from![1] + (to![1] - from![1]) * beyond]];
  });
  // The letters' points are turned and fitted together with the ends, so they stay beside their
  // lines and inside the picture.
  const points = fitted(turned(lettered, hard < 0.4 ? 0 : 10 * random.whole(-3, 3)), inset(wholePicture, 15));
  // Letters go by the index of `lines`: 1 is the parallel line and 2 the perpendicular one, which
  // `answer` relies on. Shuffling keeps the answer from being the same letter each time.
  const letters = ['a', ...random.shuffled(['b', 'c', 'd'])];
  const colours = [C.ink, ...random.shuffled(paints)];
  const asksParallel = random.part() < 0.5;
  return {
    ask: asksParallel
      ? {zh: '哪条直线和直线a平行？', en: 'Which line is parallel to line a?'}
      : {zh: '哪条直线和直线a垂直？', en: 'Which line is perpendicular to line a?'},
    show: [
      ground(random),
      ...letters.flatMap((letter, i) => [
        ln(path(points.slice(3 * i, 3 * i + 2)), colours[i]!, 3.5),
        tx(letter, ...points[3 * i + 2]!, 18),
      ]),
    ],
    by: 'choice',
    answer: letters[asksParallel ? 1 : 2]!,
    options: ['b', 'c', 'd'].map(value => ({value})),
  };
};

/**
 * Every piece draws its pair anew in a colour of its own, so pieces of one box differ in more than
 * colour.
 */
const sortPairs: Form = (random, hard) => ({
  ask: {zh: '平行还是垂直？分一分', en: 'Parallel or perpendicular? Sort the pairs of lines.'},
  ...sorted(
    random,
    random.shuffled([parallel, perpendicular]).map(relation => ({
      label: relation.name,
      pieces: some(random, paints, grown(random, hard, 1, 3)).map(colour => ({
        show: drawPair(random, hard, relation, colour),
      })),
    })),
  ),
});

export const lineForms = [whichPair, namePair, findLine, sortPairs];
