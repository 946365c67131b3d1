import {C, ln, tx} from '../../../art/kit';
import {columns, inset, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import {belongings, friends, heap, sheet, tile} from '../arithmetic/drawing';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {range, repeat, total} from '../shared/lists';
import {ground} from '../shared/pictures';
import {thingCard} from './counts';
import {bar, chartBox, footIcon, plot} from './plot';

/**
 * Numbers above 0 with this mean, not all alike. The running sum of the offsets stays within reach, so that the last
 * offset does too.
 */
function around(random: Random, average: number, count: number) {
  const reach = Math.min(average - 1, 9);
  const offsets = [random.whole(1, reach) * random.pick([-1, 1])];
  while (offsets.length < count - 1) {
    const sum = total(offsets);
    offsets.push(random.whole(Math.max(-reach, -reach - sum), Math.min(reach, reach - sum)));
  }
  return random.shuffled([...offsets, -total(offsets)].map(offset => average + offset));
}

/** The things of three friends are shared out again, the same to each. */
function levelOut(random: Random): Draft {
  const average = random.whole(2, 4);
  const counts = around(random, average, 3);
  const thing = random.pick(things);
  const owners = random.shuffled(friends);
  const boxes = columns({x: 10, y: 8, w: 300, h: 64}, 3, 8);
  const targets = boxes.map(({x, w}, i) => ({x, y: 118, w, h: 74, holds: 6, label: owners[i]!.name}));
  return {
    ask: {
      zh: `重新分这些${thing.one.zh}，让大家一样多`,
      en: `Share these ${thing.many.en} out again, equally.`,
    },
    show: [
      ground(random),
      ...boxes.flatMap((box, i) => [
        sheet(box),
        ...heap(repeat(counts[i]!, thing.draw), inset(box, 3), 28),
        thingAt(owners[i]!.face, box.x + box.w / 2, 94, 40),
        sheet(targets[i]!),
      ]),
    ],
    ...byPlacing([{...thingCard(thing), value: '1'}], targets, repeat(3, average), 'sum'),
    // Spread over the sizes of the other forms, so that every hardness has some of this one.
    size: 8 * (average - 2 + random.part()) + 4,
  };
}

function ofBars(random: Random): Draft {
  const average = random.whole(4, 28);
  const count = random.whole(3, average < 10 ? 4 : 5);
  const values = around(random, average, count);
  const hidden = random.part() < 0.3 ? random.whole(0, count - 1) : -1;
  const {many, measure} = random.pick(belongings);
  const owners = random.shuffled(friends);
  const unit = [2, 5, 10].find(step => 5 * step >= Math.max(...values)) ?? 10;
  const axes = plot(chartBox, count, Math.ceil(Math.max(...values) / unit), unit, 44, 24);
  const show = [
    ground(random),
    ...axes.nodes,
    ...(hidden < 0 ? [] : [ln(`M${axes.x(-0.5)} ${axes.y(average)}H${axes.x(count - 0.5)}`, C.red, 2)]),
    ...range(count).flatMap(i => [
      footIcon(axes, i, owners[i]!.face),
      ...(i === hidden
        ? tile('?', axes.x(i), axes.y(0) - 19, 34, 34, C.yellow)
        : [...bar(axes, i, values[i]!), ...valueTag(values[i]!, axes.x(i), axes.y(values[i]!) - 11)]),
    ]),
  ];
  const common = {text: '', show, size: average};
  if (hidden < 0) {
    return {
      ...common,
      ask: {zh: `平均每人有多少${many.zh}？`, en: `On average, how many ${many.en} does each have?`},
      ...byKeys(random, average, [total(values), values.toSorted((a, b) => a - b)[1]!]),
    };
  }
  const {name} = owners[hidden]!;
  return {
    ...common,
    ask: {
      zh: `平均每人有${average}${many.zh}，${name.zh}有多少${measure}？`,
      en: `The average is ${average} ${many.en}. How many has ${name.en} got?`,
    },
    ...byKeys(random, values[hidden]!, [average]),
  };
}

/** On a white patch, so that no line of the scale runs through the number. */
const valueTag = (value: number, x: number, y: number) => [
  sheet({x: x - 13, y: y - 9, w: 26, h: 18}, 6),
  tx(value, x, y, 17),
];

export const mean: Maker = random => (random.part() < 0.28 ? levelOut(random) : ofBars(random));
