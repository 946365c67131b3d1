import {C, el, ln, type N, rc, round, shade} from '../../../art/kit';
import {spaced, squareAt, thingAt, thingIn} from '../../groups';
import type {Random} from '../../Random';
import {type Thing, things} from '../../things';
import {unlikeAnimals} from '../counting/animals';
import {meadow, paints, pale, query, whiteSlab} from '../counting/props';
import type {Box} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byCard, byPictureCard, byPlacing} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {coinToss, range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {colours, painted, shapes, toys} from './features';
import {inOrder} from './stories';

/** What repeats, by the curriculum's argument; a digit stands for one of the row's members. */
const repeats: Record<string, string[]> = {AB: ['01'], AAB: ['001', '001', '011', '011', '010'], ABC: ['012']};
/** For schoolchildren, who meet "ABC" in a further course. */
const longerRepeats = ['012', '0123', '0121', '0012'];

/** Four members that are easy to tell apart. Those that differ in shape alone are the hardest. */
function someKinds(random: Random, prefersAnimals: boolean): {kinds: Thing[]; size: number} {
  const roll = random.part();
  if (roll < (prefersAnimals ? 0.6 : 0.25)) return {kinds: random.shuffled(unlikeAnimals).slice(0, 4), size: 0.2};
  if (roll < 0.7) return {kinds: random.shuffled(things).slice(0, 4), size: 0.1};
  const forms = random.shuffled(random.pick([shapes, toys])).slice(0, 4);
  const tints = random.shuffled(colours);
  const oneColour = coinToss(random);
  return {kinds: forms.map((form, i) => painted(form, tints[oneColour ? 0 : i]!)), size: oneColour ? 0.6 : 0.3};
}

type Row = {kinds: Thing[]; unit: number[]; size: number};

/** The row hangs from a string like bunting. Where `helped`, the flags of one repeat share a colour. */
function bunting(random: Random, {kinds, unit}: Row, length: number, gaps: number[], helped: boolean) {
  const step = 308 / length;
  const sag = (x: number) => 76 - 40 * ((x - 160) / 160) ** 2;
  const places = spaced(length, step).map(x => ({x: x - step / 2 + 1, y: sag(x) + 18, w: step - 2, h: step + 18}));
  const tints = random.shuffled(paints);
  const members = range(length).map(i => kinds[unit[i % unit.length]!]!);
  const show = places.flatMap((place, i): N[] => {
    const {x, y, w, h} = place;
    const tint = tints[helped ? Math.floor(i / unit.length) % 2 : 0]!;
    return [
      ln(`M${x + w / 2} ${y - 18}V${y}`, C.mute, 1.5),
      rc(x, y - 7, w, 20, 6, pale(tint, 0.2)),
      ...whiteSlab(place, 7),
      ...(gaps.includes(i) ? [] : [thingAt(members[i]!.draw, x + w / 2, y + h / 2, w * 0.96)]),
    ];
  });
  return {places, members, show: [...meadow(random, 176), ln('M2 37Q160 115 318 37', C.mute, 2.5), ...show]};
}

/** The kinds of the row, with another one if they are fewer than three. */
const offered = ({kinds, unit}: Row) => kinds.slice(0, Math.max(3, ...unit.map(kind => kind + 1)));

function whichFills(random: Random, row: Row, atEnd: boolean): Draft {
  const period = row.unit.length;
  const length = period === 2 ? random.whole(6, 7) : 2 * period + random.whole(1, period === 3 ? 3 : 2);
  const gap = atEnd ? length - 1 : random.whole(period + 1, length - 2);
  const helped = coinToss(random);
  const {places, members, show} = bunting(random, row, length, [gap], helped);
  const {x, y, w, h} = places[gap]!;
  const right = members[gap]!;
  return {
    ask: atEnd
      ? {zh: '找规律，接下来是哪个？', en: 'What comes next in the pattern?'}
      : {zh: '找规律，少了哪个？', en: 'What is missing from the pattern?'},
    show: [...show, ...query(x + w / 2, y + h / 2, w * 0.42)],
    ...byCard(random, [right, ...offered(row).filter(kind => kind !== right)].map(optionOf)),
    size: row.size + (helped ? 0 : 0.3) + (atEnd ? 0 : 0.2),
  };
}

function whichRepeats(random: Random, row: Row): Draft {
  const {kinds, unit, size} = row;
  // A wrong card holds other members than the repeat, so that no other start of the row makes it right.
  const swapped = (at: number) => unit.map((kind, i) => (i === at ? (kind + 1) % (unit.length > 2 ? 2 : 3) : kind));
  const face = (group: number[]) =>
    spaced(group.length, 96 / group.length, 50).map((x, i) =>
      thingAt(kinds[group[i]!]!.draw, x, 50, 94 / group.length),
    );
  const lone = unit.findIndex(kind => unit.indexOf(kind) === unit.lastIndexOf(kind));
  const wrong = unit.length > 2 ? [swapped((lone + 1) % 3), [0, 1, 2]] : [swapped(1), [0, 1, 1]];
  return {
    ask: {zh: '哪一组在不断重复？', en: 'Which group repeats again and again?'},
    text: '',
    show: bunting(random, row, unit.length > 2 ? 9 : 8, [], false).show,
    ...byPictureCard(random, [unit, ...wrong].map(face)),
    size: size + 0.4,
  };
}

type Member = {kind: Thing; place: Box};
const fillGaps = (random: Random, row: Row, gaps: Member[]) =>
  byPlacing(
    random.shuffled(offered(row)).map(optionOf),
    gaps.map(({place}, i) => ({...place, label: numbered('空位', 'gap', i)})),
    gaps.map(({kind}) => [kind.one.en]),
    'many',
  );

function carryOn(random: Random, row: Row): Draft {
  // More than eight flags would be too narrow to hit, so a repeat of four is cut to three.
  const unit = row.unit.length > 3 ? [0, 1, 2] : row.unit;
  const length = unit.length === 2 ? random.whole(6, 7) : 8;
  const gaps = range(length).slice(length === 7 ? -3 : -2);
  const helped = coinToss(random);
  const {places, members, show} = bunting(random, {...row, unit}, length, gaps, helped);
  return {
    ask: {zh: '找规律，接着摆一摆', en: 'Continue the pattern.'},
    show,
    ...fillGaps(
      random,
      row,
      gaps.map(gap => ({kind: members[gap]!, place: places[gap]!})),
    ),
    size: row.size + (helped ? 0.1 : 0.4),
  };
}

/** The row runs round a ring, which holds whole repeats. */
function mendNecklace(random: Random, row: Row): Draft {
  const {kinds, unit, size} = row;
  const length = unit.length === 3 ? 9 : 8;
  const paint = random.pick(paints);
  const beads = range(length).map(i => {
    const turn = (2 * Math.PI * (i + 0.5)) / length;
    const [x, y] = [round(160 - 128 * Math.cos(turn)), round(100 - 72 * Math.sin(turn))];
    return {kind: kinds[unit[i % unit.length]!]!, place: squareAt(x, y, 44), x, y};
  });
  const first = random.whole(0, length - 2);
  const gaps = beads.slice(first, first + 2);
  return {
    ask: {zh: '项链少了两颗珠子，按规律补上', en: 'Put the two missing beads on the necklace.'},
    show: [
      ground(random),
      el(160, 100, 128, 72, 'none', {s: C.mute, w: 3}),
      ...beads.flatMap(bead => [
        el(bead.x, bead.y + 1.5, 24, 24, shade(paint)),
        el(bead.x, bead.y, 24, 24, pale(paint, 0.75)),
        ...(gaps.includes(bead) ? [] : [thingIn(bead.kind.draw, bead.place)]),
      ]),
    ],
    ...fillGaps(random, row, gaps),
    size: size + 0.4,
  };
}

/** Rows that repeat; "order" is what happens first, next and last. */
export const pat: Maker = (random, argument, level) => {
  if (argument === 'order') return inOrder(random);
  const known = repeats[argument];
  if (!known) throw new Error(`No such pattern: ${argument}`);
  const allDiffer = argument === 'ABC';
  const unit = random
    .pick(allDiffer && level > 2 ? longerRepeats : known)
    .split('')
    .map(Number);
  const row = {...someKinds(random, allDiffer), unit};
  return anyForm(random, [
    [allDiffer ? 6 : 4, () => whichFills(random, row, true)],
    [allDiffer ? 1 : 2, () => whichFills(random, row, false)],
    [allDiffer ? 0 : 1, () => whichRepeats(random, row)],
    [2, () => carryOn(random, row)],
    [1, () => mendNecklace(random, row)],
  ]);
};
