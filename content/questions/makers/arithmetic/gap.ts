import {C, type N} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {Draft, Maker} from '../Maker';
import {byKeys} from '../shared/answering';
import {distinct, pickTwo, repeat} from '../shared/lists';
import {mistakeCards} from '../shared/options';
import {ground} from '../shared/pictures';
import {bag, belongings, friends, heap, lettering, PAINTS, sheet, standing, tile} from './drawing';

/** Bags that hold the same unknown number, and loose things. */
function bagsAndLoose(random: Random, letter: string): Draft {
  const [bags = 2, loose = 3] = distinct(random, 2, 2, 6);
  const thing = random.pick(things);
  const show: N[] = [
    ground(random),
    ...heap(repeat(bags, bag(letter, random.pick(PAINTS))), {x: 10, y: 16, w: 198, h: 168}, 84),
    sheet({x: 214, y: 30, w: 94, h: 140}),
    ...heap(repeat(loose, thing.draw), {x: 218, y: 34, w: 86, h: 132}, 42),
  ];
  const expression = `${bags}${letter}+${loose}`;
  const value = random.whole(3, 15);
  const size = bags + value;
  if (random.part() < 0.55) {
    return {
      ask: {
        zh: `当${letter}=${value}时，一共有多少${thing.many.zh}？`,
        en: `If ${letter}=${value}, how many ${thing.many.en} are there?`,
      },
      text: `${expression}=()`,
      show,
      ...byKeys(random, bags * value + loose, [bags + value + loose, bags * (value + loose), bags * value]),
      size,
    };
  }
  const wrong = [
    `${loose}${letter}+${bags}`,
    `${bags + loose}${letter}`,
    `${letter}+${bags + loose}`,
    `${bags}${letter}-${loose}`,
  ];
  return {
    ask: {
      zh: `每袋有${letter}${thing.many.zh}，一共有多少${thing.measure}？`,
      en: `Each bag holds ${letter} ${thing.many.en}. How many in all?`,
    },
    text: '',
    show,
    by: 'choice',
    ...mistakeCards(random, expression, random.shuffled(wrong)),
    size,
  };
}

/** One friend has an unknown number, and the other's number is given relative to it. */
function compared(random: Random, letter: string): Draft {
  const [one, other] = pickTwo(random, friends);
  const {one: thing, many, measure, draw} = random.pick(belongings);
  const by = random.whole(2, 9);
  const relations = [
    {value: `${letter}+${by}`, zh: `比${one.name.zh}多${by}${measure}`, en: `${by} more`},
    {value: `${letter}-${by}`, zh: `比${one.name.zh}少${by}${measure}`, en: `${by} fewer`},
    {
      value: `${by}${letter}`,
      zh: `的${thing.zh}是${one.name.zh}的${by}倍`,
      en: by === 2 ? 'twice as many' : `${by} times as many`,
    },
  ];
  const told = random.pick(relations);
  return {
    ask: {
      zh: `${one.name.zh}有${letter}${many.zh}，${other.name.zh}${told.zh}。${other.name.zh}有多少${measure}？`,
      en: `${one.name.en} has ${letter} ${many.en}. ${other.name.en} has ${told.en}. How many has ${other.name.en} got?`,
    },
    text: '',
    show: [
      ground(random),
      ...[one, other].flatMap((friend, i) => [
        standing(friend, 86 + 148 * i, 188, 118),
        ...tile('', 86 + 148 * i, 38, 96, 48, i ? C.yellow : C.sky),
        lettering(i ? '?' : letter, 66 + 148 * i, 35, 30),
        thingAt(draw, 104 + 148 * i, 36, 34),
      ]),
    ],
    by: 'choice',
    ...mistakeCards(random, told.value, [...relations.map(({value}) => value), `${letter}÷${by}`]),
    size: 2 * by + 2,
  };
}

/** A letter for a number; mostly the letter that the curriculum names. */
export const gap: Maker = (random, argument) => {
  const letter = random.pick([argument, argument, 'n', 'y']);
  return random.part() < 0.7 ? bagsAndLoose(random, letter) : compared(random, letter);
};
