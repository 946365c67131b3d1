import {card, groups, inset, mat, wholePicture} from '../../groups';
import {things} from '../../things';
import {numberCards, pictureCards} from '../cards';
import type {Maker} from '../Maker';

/** How many are there? Or the other way round: where are so many? */
export const count: Maker = (random, argument) => {
  const most = Number(argument);
  const number = random.whole(most <= 5 ? 1 : most - 3, most);
  const thing = random.pick(things);
  const tone = random.whole(0, 4);
  const arrangement = random.pick(['rows', 'dice'] as const);
  if (random.part() < 0.65) {
    return {
      ask: {zh: `数一数，有几${thing.many.zh}？`, en: `How many ${thing.many.en} are there?`},
      text: '',
      show: [mat(wholePicture, tone), ...groups(thing, [number], inset(wholePicture, 16), arrangement).flat()],
      by: 'choice',
      answer: String(number),
      options: numberCards(random, number, {least: 1}),
      size: number,
    };
  }
  const others = numberCards(random, number, {least: 1, most: Math.max(most, 3)})
    .map(({value}) => Number(value))
    .filter(value => value !== number);
  return {
    ask: {
      zh: `哪张卡片上有${number}${thing.many.zh}？`,
      en: `Which card has ${number} ${number === 1 ? thing.one.en : thing.many.en}?`,
    },
    text: '',
    show: [],
    by: 'choice',
    ...pictureCards(random, groups(thing, [number, ...others], inset(card, 6), arrangement)),
    size: number + 0.5,
  };
};
