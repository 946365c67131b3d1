import {C} from '../../../art/kit';
import {mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {type FlatShape, shapeSteps} from '../../shapes';
import {numberCards, pictureCards} from '../cards';
import type {Draft, Maker} from '../Maker';

const colours = [C.red, C.sky, C.green, C.amber, C.lilac, C.pink];

type Asked = {wanted: FlatShape; others: FlatShape[]};

function whichShape(random: Random, {wanted, others}: Asked): Draft {
  // One colour for all now and then: the shape decides, not the colour.
  const paints = random.part() < 0.3 ? colours.map(() => colours[1]!) : random.shuffled(colours);
  return {
    ask: {zh: `哪个是${wanted.name.zh}？`, en: `Which one is a ${wanted.name.en}?`},
    text: '',
    show: [],
    by: 'choice',
    ...pictureCards(
      random,
      [wanted, ...others].map((shape, i) => [thingAt(shape.draw(paints[i]!), 50, 50, 84)]),
    ),
    size: 1,
  };
}

function whichThing(random: Random, {wanted, others}: Asked): Draft {
  return {
    ask: {zh: `哪个东西像${wanted.name.zh}？`, en: `Which thing looks like a ${wanted.name.en}?`},
    text: '',
    show: [],
    by: 'choice',
    ...pictureCards(
      random,
      [wanted, ...others].map(shape => [thingAt(random.pick(shape.things), 50, 50, 84)]),
    ),
    size: 2,
  };
}

function shapeOfThing(random: Random, {wanted, others}: Asked): Draft {
  const paint = random.pick(colours);
  return {
    ask: {zh: '它像哪个形状？', en: 'Which shape does it look like?'},
    text: '',
    show: [mat(wholePicture, random.whole(0, 4)), thingAt(random.pick(wanted.things), 160, 100, 150)],
    by: 'choice',
    ...pictureCards(
      random,
      [wanted, ...others].map(shape => [thingAt(shape.draw(paint), 50, 50, 84)]),
    ),
    size: 3,
  };
}

function howMany(random: Random, {wanted, others}: Asked): Draft {
  const number = random.whole(1, 5);
  const all = [
    ...Array.from({length: number}, () => wanted),
    ...Array.from({length: 8 - number}, () => random.pick(others)),
  ];
  return {
    ask: {
      zh: `有几个${wanted.name.zh}？`,
      en: `How many ${wanted.name.en}${wanted.name.en.endsWith('s') ? 'es' : 's'} are there?`,
    },
    text: '',
    show: [
      mat(wholePicture, random.whole(0, 4)),
      ...random
        .shuffled(all)
        .map((shape, i) =>
          thingAt(shape.draw(random.pick(colours)), 50 + 73.3 * (i % 4), 54 + 92 * Math.floor(i / 4), 56),
        ),
    ],
    by: 'choice',
    answer: String(number),
    options: numberCards(random, number, {least: 1}),
    size: 4 + number,
  };
}

export const shape: Maker = (random, argument) => {
  const step = shapeSteps[argument];
  if (!step) throw new Error(`No such step of shapes: ${argument}`);
  const wanted = random.pick(step.taught);
  const others = random
    .shuffled([...step.taught, ...step.beside])
    .filter(other => other !== wanted && other.also !== wanted.name.en)
    .slice(0, 2);
  const ways = [whichShape, howMany];
  if ([wanted, ...others].every(({things}) => things.length)) ways.push(whichThing, shapeOfThing);
  return random.pick(ways)(random, {wanted, others});
};
