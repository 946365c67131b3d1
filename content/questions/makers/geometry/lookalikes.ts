// Questions about kinds of shape, flat or solid, and the everyday things that look like them.
import {C, type N} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import {isAlso, type Kind} from '../../shapes';
import {byNumberCard, byPictureCard, byWordCard} from '../shared/answering';
import {type Form, grown} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground, onCard} from '../shared/pictures';
import {withArticle} from '../shared/words';
import {sorted} from './boards';
import {paints} from './plane';

/** The kind that is asked for, and two that can't be taken for it. */
export type Choose = (random: Random) => [wanted: Kind, ...others: Kind[]];

export const among =
  (asked: Kind[], all: Kind[]): Choose =>
  random => {
    const wanted = random.pick(asked);
    // Tested both ways round, so neither a wider nor a narrower kind than the wanted one is
    // offered as wrong. `all` must leave at least two kinds after this.
    const others = all.filter(other => !isAlso(other, wanted) && !isAlso(wanted, other));
    return [wanted, ...some(random, others, 2)];
  };

/** Hard questions show the less usual figures of a kind too. */
export const drawn = (random: Random, hard: number, {looks}: Kind, colour: string): N[] =>
  random.pick(hard < 0.3 ? looks.slice(0, 2) : looks)(colour);

/**
 * The kinds must come with the right one first, as `Choose` returns them. The list of paints
 * limits them to six.
 */
export function kindCards(random: Random, hard: number, kinds: Kind[]) {
  const colours = random.shuffled(paints);
  // One colour for all now and then: the shape decides, not the colour.
  const alike = random.part() < 0.3;
  // With `alike` every card takes the first colour, otherwise each takes its own.
  const pictures = kinds.map((kind, i) => onCard(drawn(random, hard, kind, colours[alike ? 0 : i]!)));
  return byPictureCard(random, pictures);
}

export const whichKind =
  (choose: Choose): Form =>
  (random, hard) => {
    // The first kind gives the name in the question, and the same list then makes the cards, so
    // the two can't disagree.
    const kinds = choose(random);
    const {zh, en} = kinds[0].name;
    return {
      ask: {zh: `哪个是${zh}？`, en: `Which one is ${withArticle(en)}?`},
      show: [],
      ...kindCards(random, hard, kinds),
    };
  };

export const whichThing =
  (choose: Choose): Form =>
  random => {
    const kinds = choose(random);
    const {zh, en} = kinds[0].name;
    // Each kind needs at least one thing here, the wrong ones too, since every card shows a thing.
    const pictures = kinds.map(({things}) => onCard(random.pick(things)));
    return {
      ask: {zh: `哪个东西像${zh}？`, en: `Which thing looks like ${withArticle(en)}?`},
      show: [],
      ...byPictureCard(random, pictures),
    };
  };

export const kindOfThing =
  (choose: Choose): Form =>
  (random, hard) => {
    // Only the first kind needs things, because the cards show plain shapes.
    const kinds = choose(random);
    return {
      ask: {zh: '它像哪个形状？', en: 'Which shape does it look like?'},
      show: [ground(random), thingAt(random.pick(kinds[0].things), 160, 100, 150)],
      ...kindCards(random, hard, kinds),
    };
  };

export const nameOfKind =
  (choose: Choose): Form =>
  (random, hard) => {
    const kinds = choose(random);
    // Keeps the order of the kinds, so the first name belongs to the shape that is drawn.
    const names = kinds.map(({name}) => name);
    return {
      ask: {zh: '这是什么图形？', en: 'What is this shape called?'},
      show: [ground(random), thingAt(drawn(random, hard, kinds[0], random.pick(paints)), 160, 100, 170)],
      ...byWordCard(random, names),
    };
  };

export const howMany =
  (choose: Choose): Form =>
  (random, hard) => {
    const [wanted, ...others] = choose(random);
    // Two rows of three or four places. At most 5 of the 6 or 8 places hold the wanted kind, so
    // there is always another kind among them.
    const across = hard < 0.5 ? 3 : 4;
    const count = grown(random, hard, 1, 5);
    // The first `count` places get the wanted kind and the rest a random other one, then all are
    // mixed. With a count of 4 on 6 places, two others are drawn.
    const all = random.shuffled(range(2 * across).map(i => (i < count ? wanted : random.pick(others))));
    const laid = all.map((kind, i) => {
      // Places are 100 units wide with three across and 75 with four, which is why the figures
      // shrink from 74 to 64.
      const [x, y] = [10 + (300 / across) * ((i % across) + 0.5), i < across ? 56 : 144];
      return thingAt(drawn(random, hard, kind, random.pick(paints)), x, y, across > 3 ? 64 : 74);
    });
    const {zh, en} = wanted.name;
    return {
      ask: {zh: `有几个${zh}？`, en: `How many ${en}${en.endsWith('s') ? 'es' : 's'} are there?`},
      show: [ground(random), ...laid],
      ...byNumberCard(random, count),
    };
  };

/** Two boxes, for plain shapes or for things. */
export const sortKinds =
  (choose: Choose): Form =>
  (random, hard) => {
    // Takes the wanted kind and one other. They can't be mistaken for each other, so each piece
    // belongs in one box only.
    const kinds = random.shuffled(choose(random).slice(0, 2));
    // Both kinds need things, or one box would have no pieces when things are sorted.
    const hasThings = kinds.every(({things}) => things.length);
    const takesThings = hasThings && random.part() < 0.5;
    const bins = kinds.map(kind => {
      // Counted for each box on its own, so the boxes may hold different numbers of pieces.
      const count = grown(random, hard, 1, 3);
      const pictures = takesThings
        ? some(random, kind.things, count)
        : some(random, paints, count).map(colour => drawn(random, hard, kind, colour));
      const pieces = pictures.map(picture => ({label: kind.name, show: onCard(picture)}));
      // Only older children learn the kinds without things; they sort by name.
      return {label: kind.name, sign: hasThings ? kind.looks[0]!(C.night) : undefined, pieces};
    });
    return {ask: {zh: '按形状放进盒子里', en: 'Sort them into the boxes by shape.'}, ...sorted(random, bins)};
  };
