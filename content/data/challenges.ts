// The tournaments: each week brings a new one of every kind. The server reads this table as it is: it must not load the
// art, which `content/art/screens/tournaments.ts` has for each game.
import {range} from 'es-toolkit';
import type {ChallengeInfo, RewardTier} from '#/data/types/challenges';
import type {TournamentGame} from '../art/screens/tournaments';
import type {ByLanguage} from '../questions/types';
import {games, packOfGame} from './gameTree';
import type {Language} from './Packs';

type Prize = {
  name: string;
  /** Outfits; several are a suit. */
  ids: number[];
  /** On the CDN. */
  picture: string;
};

type Kind = {
  game: TournamentGame;
  /** Mode of the game, and with a second number its level. */
  mode: string;
  /** In a game with levels: the level for each place in the grade picker. */
  levels?: number[];
  /** Day of the week on which it begins, from Monday as 0, and how many days it runs. */
  begins: number;
  days: number;
  /** About the best score that players reach. */
  best: number;
  title: ByLanguage;
  description: ByLanguage;
  howTo: ByLanguage;
  coins: number[];
  /** One a week, in turn. Only the Chinese build gives outfits. */
  prizes?: Prize[];
};

/** Last place of each tier. The last tier takes all others, too. */
const PLACES = [1, 2, 3, 10, 30, 100, 101];
/** Outfits go to the first ten. */
const LAST_WITH_OUTFIT = 10;

const outfit = (id: number, name: string): Prize => ({name, ids: [id], picture: `items/dress/${id}_whole.png`});
const suit = (name: keyof typeof suits): Prize => ({
  name: '新春套装',
  ids: suits[name],
  picture: `items/dress/suit_${name}.png`,
});
/** By name; `content/data/items/suits.ts` draws them. */
export const suits = {red: [1005, 3005, 5005], violet: [1010, 2009, 5006]};

const kinds: Kind[] = [
  {
    game: 'sum_race',
    mode: '1',
    // Runs without a break, because banners lead to it.
    begins: 0,
    days: 7,
    best: 380,
    title: {zh: '口算赛', en: 'Sum Sprint'},
    description: {zh: '一分钟，你能算对几题？', en: 'One minute. How many sums can you do?'},
    howTo: {
      zh: '一分钟里，算对越多，分数越高。连着答对三题，每题还多得5分。',
      en: 'Solve as many sums as you can in one minute. From the third in a row, each one earns 5 extra points.',
    },
    coins: [500, 300, 200, 120, 80, 50, 20],
    prizes: [outfit(1008, '新春外套'), outfit(2007, '新春小帽')],
  },
  {
    game: 'coin_abroad',
    mode: '1',
    begins: 2,
    days: 5,
    best: 460,
    title: {zh: '小店赛', en: 'Shop Stars'},
    description: {zh: '小店开门啦，看谁付得又对又多！', en: 'The shop is open. Who serves the most customers?'},
    howTo: {
      zh: '客人来了，付出正确的钱就得分。错了三次，小店就关门。',
      en: 'Pay the right price to score. After three mistakes the shop closes.',
    },
    coins: [400, 250, 160, 100, 60, 40, 20],
  },
  {
    game: 'angle_dance',
    mode: '1',
    begins: 4,
    days: 5,
    best: 420,
    title: {zh: '角度赛', en: 'Angle Disco'},
    description: {zh: '跟着音乐，把每个角放到对的位置。', en: 'Put every angle in its place before the music stops.'},
    howTo: {
      zh: '把每个角拖到对的位置就得分。错了三次，音乐就停。',
      en: 'Drag each angle to its place to score. After three mistakes the music stops.',
    },
    coins: [600, 400, 250, 150, 90, 50, 20],
    prizes: [suit('red'), suit('violet')],
  },
  {
    game: 'make_ten',
    mode: '1.5',
    levels: [1, 5, 7, 9, 11, 12, 12],
    begins: 6,
    days: 5,
    best: 400,
    title: {zh: '凑十赛', en: 'Race to Ten'},
    description: {zh: '一分钟，帮泡泡找到凑成10的好朋友。', en: 'One minute. Find the friends that make ten!'},
    howTo: {
      zh: '一分钟里，凑成的10越多，分数越高。连着答对三题，每题还多得5分。',
      en: 'Make as many tens as you can in one minute. From the third in a row, each one earns 5 extra points.',
    },
    coins: [400, 250, 160, 100, 60, 40, 20],
  },
];

const HOUR = 3600;
const DAY = 24 * HOUR;
const WEEK = 7 * DAY;
/** The Monday after the first day of 1970, in seconds; weeks begin at midnight of UTC+8. */
const FIRST_MONDAY = 4 * DAY - 8 * HOUR;
const weekOf = (seconds: number) => Math.floor((seconds - FIRST_MONDAY) / WEEK);
const mondayOf = (week: number) => FIRST_MONDAY + week * WEEK;

/** The last digit of an id is the place of the kind, from 1; the digits before it are the week. */
const idOf = (week: number, place: number) => 10 * week + place + 1;
function partsOf(id: number) {
  const week = Math.floor(id / 10);
  const kind = week > 0 ? kinds[(id % 10) - 1] : undefined;
  return kind && {week, kind};
}

/** Ids of the tournaments that begin in the week of `seconds` or in the `before` weeks before it. */
export const idsAround = (seconds: number, before: number) =>
  range(weekOf(seconds) - before, weekOf(seconds) + 1).flatMap(week => kinds.map((_, place) => idOf(week, place)));

/** The week's number in its year, to tell two tournaments of a kind apart. */
function numberOf(week: number) {
  // The middle of the week, at noon on Thursday, decides to which year it belongs.
  const thursday = new Date((mondayOf(week) + 3.5 * DAY + 8 * HOUR) * 1000);
  return 1 + Math.floor((thursday.getTime() - Date.UTC(thursday.getUTCFullYear(), 0, 1)) / (WEEK * 1000));
}

const translated = (text: ByLanguage) => ({'zh-cn': text.zh, 'en-us': text.en});

/** Titles, each with its text. The app drops what follows the last ";;;". */
function rules({howTo}: Kind, hasOutfits: boolean) {
  const sections = (language: Language): [string, string][] =>
    language === 'zh'
      ? [
          ['怎么玩', howTo.zh],
          ['怎么排名', '想玩几次就玩几次，只算最高的一次。'],
          ['领奖励', `比赛结束后，回到这里领金币。${hasOutfits ? '前10名还有新装扮！' : '名次越高，金币越多！'}`],
        ]
      : [
          ['How to play', howTo.en],
          ['Ranking', 'Play as often as you like. Only your best score counts.'],
          ['Prizes', 'When it is over, come back here for your coins. The higher your place, the more you get!'],
        ];
  const joined = (language: Language) => sections(language).map(section => `${section.join(':::')};;;`);
  return translated({zh: joined('zh').join(''), en: joined('en').join('')});
}

const prizeOf = ({prizes = []}: Kind, week: number, language: Language) =>
  language === 'zh' ? prizes[week % prizes.length] : undefined;

/** The tournament as all players get it, without the times that a tester has moved. Undefined for an unknown id. */
export function findChallenge(id: number, language: Language) {
  const parts = partsOf(id);
  if (!parts) return undefined;
  const {week, kind} = parts;
  const game = games.find(({key}) => key === kind.game)!;
  const prize = prizeOf(kind, week, language);
  const rewards = PLACES.map((rank, i): RewardTier => {
    const coins = kind.coins[i]!;
    if (!prize || rank > LAST_WITH_OUTFIT) return {rank, coins};
    return {rank, coins, text: prize.name, dress_icon: prize.picture, dress_image: prize.picture};
  });
  const start_time = mondayOf(week) + kind.begins * DAY;
  const number = numberOf(week);
  const record: Omit<ChallengeInfo, 'current_time' | 'is_participate' | 'is_reward'> = {
    id,
    title: translated({zh: `第${number}期${kind.title.zh}`, en: `${kind.title.en} ${number}`}),
    description: translated(kind.description),
    content: rules(kind, Boolean(prize)),
    icon: `varnel/images/c_${kind.game}`,
    image: `varnel/images/cp_${kind.game}`,
    rewards,
    reward_text: prize ? (prize.ids.length > 1 ? '送套装' : '送装扮') : '',
    start_time,
    end_time: start_time + kind.days * DAY,
    is_course_challenge: false,
    game_id: `${kind.game}.${kind.mode}`,
    game_schema: game.schema,
    min_game_version: 0,
    grade_level: Object.fromEntries(range(7).map(place => [place, kind.levels?.[place] ?? 1])),
    resource_info: {resource_id: packOfGame(game), is_landscape: game.isLandscape ?? false},
  };
  return {record, best: kind.best, outfits: prize?.ids ?? []};
}
