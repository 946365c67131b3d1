import {Random} from '../../content/questions/Random';
import {headPictureName} from '../../src/common/rules/avatar';

export type Player = {user_code: string; nickname: string; headimgurl: string; score: number};

const names = {
  zh: {
    first: ['小', '大', '乐', '甜', '果', '星', '朵', '豆', '圆', '晴'],
    last: ['宝', '米', '鱼', '朵', '雨', '乐乐', '豆豆', '石头', '橙子', '团子', '海豚', '风筝'],
  },
  en: {
    first: ['Mia', 'Leo', 'Ava', 'Max', 'Zoe', 'Ben', 'Lily', 'Sam', 'Ruby', 'Finn', 'Ella', 'Noah'],
    last: [' B.', ' K.', ' M.', ' R.', ' S.', ' T.', ' W.'],
  },
};
/** A few outfits of each part; 0 is none. */
const wardrobe = [
  [1001, 1002, 1003, 1005, 1006, 1013, 1015],
  [0, 0, 2001, 2003, 2004, 2006, 2009, 2012],
  [0, 0, 0, 3001, 3003, 3006],
  [0, 0, 0, 4003, 4005, 4007],
  [0, 5001, 5004, 5007],
];
/** Final scores: few reach the top. */
const [LEAST, MOST] = [10, 135];

/** Made-up players, the same for the same seed. Their best scores grow as the time passes: `shareOfTime` is 0 to 1. */
export const players = (seed: number, count: number, shareOfTime: number, language: 'zh' | 'en'): Player[] =>
  Array.from({length: count}, (_, index) => {
    const random = new Random(seed + index);
    const {first, last} = names[language];
    const final = LEAST + (MOST - LEAST) * random.part() ** 3;
    const reached = Math.min(1, 0.4 + (0.6 * shareOfTime) / (0.1 + 0.9 * random.part()));
    return {
      user_code: `player${seed}_${index}`,
      nickname: random.pick(first) + random.pick(last),
      headimgurl: headPictureName(wardrobe.map(part => random.pick(part)).filter(Boolean)),
      score: 5 * Math.round((final * reached) / 5),
    };
  });
