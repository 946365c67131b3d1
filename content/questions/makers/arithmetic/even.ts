import {C, ln, type N, rc, sh, shade} from '../../../art/kit';
import type {Random} from '../../Random';
import type {ByLanguage} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {pickTwo, repeat, total} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {dot, PAINTS, tile} from './drawing';

const PANS = [82, 238] as const;
const PAN_TOP = 108;
const WEIGHT = 52;

/** A weight's label; "" keeps its place on the pan free. */
type Load = (string | number)[];

/** Two weights stand side by side; further ones are stacked on them. */
const spot = (pan: number, index: number, count: number) => {
  const row = Math.floor(index / 2);
  const inRow = Math.min(2, count - 2 * row);
  return {x: pan + ((index % 2) - (inRow - 1) / 2) * (WEIGHT + 8), y: PAN_TOP - 23 - row * 47};
};

/** A level balance. */
function balance(random: Random, left: Load, right: Load): N[] {
  const [stand, paint] = pickTwo(random, PAINTS);
  return [
    ground(random),
    ln(`M${PANS[0]} 120V146H${PANS[1]}V120`, shade(stand), 8),
    sh('M160 140L184 180H136Z', stand, {s: stand, w: 8}),
    rc(112, 178, 96, 12, 6, shade(stand)),
    dot(160, 146, 5, C.white),
    ...PANS.flatMap((x, side) => {
      const load = side ? right : left;
      return [
        sh(
          `M${x - 66} ${PAN_TOP + 3}H${x + 66}Q${x + 58} 126 ${x + 36} 126H${x - 36}Q${x - 58} 126 ${x - 66} ${PAN_TOP + 3}Z`,
          stand,
        ),
        rc(x - 69, PAN_TOP, 138, 7, 3.5, shade(stand)),
        ...load.flatMap((words, i) => {
          const at = spot(x, i, load.length);
          return words === ''
            ? []
            : tile(words, at.x, at.y, WEIGHT, 46, typeof words === 'number' ? paint : C.yellow, 26);
        }),
      ];
    }),
  ];
}

/** One weight is missing beside a known one. */
function missingWeight(random: Random, most: number): Draft {
  const whole = random.whole(Math.ceil(most * 0.4), most);
  const least = Math.ceil(most / 10);
  const [known, part] = [random.whole(least, whole - least), random.whole(least, whole - least)];
  const missing = whole - known;
  const full = most <= 10 && (part === known || random.part() < 0.3) ? [whole] : [part, whole - part];
  const isLeft = random.part() < 0.35;
  const sides = <T>(open: T, other: T): [T, T] => (isLeft ? [open, other] : [other, open]);
  const keys = byKeys(
    random,
    missing,
    [whole, total(full) + known].filter(value => value <= most),
  );
  const size = whole / most + random.part() / 10;
  if (random.part() < 0.3) {
    const {x, y} = spot(PANS[isLeft ? 0 : 1], 1, 2);
    const target = {
      x: x - WEIGHT / 2,
      y: y - 24,
      w: WEIGHT,
      h: 46,
      label: {zh: '天平上的空位', en: 'The gap on the balance'},
    };
    return {
      ask: {zh: '放上哪一块，天平才平衡？', en: 'Put on the weight that keeps it level.'},
      show: balance(random, ...sides<Load>([known, ''], full)),
      ...byPlacing(tiles(keys.options.map(({value}) => value)), [target], [missing]),
      size,
    };
  }
  return {
    ask: {zh: '天平两边一样重，缺的数是几？', en: 'Both sides weigh the same. What is missing?'},
    text: sides(`${known}+()`, full.join('+')).join('='),
    show: balance(random, ...sides<Load>([known, '?'], full)),
    ...keys,
    size,
  };
}

/** The same is done to both sides of an equation. */
function bothSides(random: Random, most: number): Draft {
  const x = random.whole(6, most / 4);
  const [added, times] = [random.whole(5, most / 2), random.whole(2, 4)];
  const step = (equation: string, hint: ByLanguage, text: string, answer: number, left: Load, right: Load): Draft => ({
    ask: {zh: `${equation}，${hint.zh}`, en: `${equation}. ${hint.en}`},
    text,
    show: balance(random, left, right),
    ...byKeys(random, answer, [x, x + added, added]),
    size: (x * 4) / most + 0.2,
  });
  const sum = x + added;
  switch (random.whole(0, 3)) {
    case 0:
      return step(
        `x+${added}=${sum}`,
        {zh: '两边同时减去几？', en: 'What do you subtract from both sides?'},
        `x=${sum}-()`,
        added,
        ['x', added],
        [sum],
      );
    case 1:
      return step(
        `${times}x=${times * x}`,
        {zh: '两边同时除以几？', en: 'What do you divide both sides by?'},
        `x=${times * x}÷()`,
        times,
        repeat(times, 'x'),
        [times * x],
      );
    case 2:
      return step(
        `x=${x}`,
        {zh: `两边同时乘${times}，右边是多少？`, en: `Multiply both sides by ${times}.`},
        `${times}x=()`,
        times * x,
        ['x'],
        [x],
      );
    default:
      return step(
        `2x+${added}=x+${sum}`,
        {zh: '两边拿走同样多，x是几？', en: 'Take the same from both sides. What is x?'},
        'x=()',
        x,
        ['x', 'x', added],
        ['x', sum],
      );
  }
}

/** What keeps a balance level. */
export const even: Maker = (random, argument) => {
  const most = Number(argument);
  return most > 20 && random.part() < 0.45 ? bothSides(random, most) : missingWeight(random, most);
};
