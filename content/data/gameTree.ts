import {GameMode, GameType, HotContentType, ScoreType} from '#/data/DataType';
import type {GameCatalogPage, GameListNode, GamePopupItem, GameTree} from '#/data/types/game';
import type {ResourceImageRef} from '#/data/types/resources';
import type {ByLanguage, Play} from '../questions/types';
import {gradesOf} from './grades';
import type {Edition} from './next';
import type {Language} from './Packs';

type Texts = Record<'title' | 'subtitle' | 'ability' | 'time' | 'rule' | 'theory', ByLanguage> &
  Record<'knowledge' | 'tips', ByLanguage[]>;

type Game = {
  popup: number;
  key: string;
  schema: string;
  /** Page of the catalogue, from 1, and the section on it. */
  page: number;
  section: ByLanguage;
  hot?: boolean;
  texts: Texts;
  /** From easy to hard. `opensNext`: so many levels open the mode after this one. */
  modes: {title: ByLanguage; opensNext: number; play: Play}[];
};

const LEVELS = 12;

export const games: Game[] = [
  {
    popup: 204,
    key: 'nim',
    schema: 'Nim_Watermelon',
    page: 2,
    section: {zh: '策略', en: 'Strategy'},
    hot: true,
    texts: {
      title: {zh: '西瓜大战', en: 'Melon Match'},
      subtitle: {zh: '谁拿到最后一个？', en: 'Who gets the last one?'},
      ability: {zh: '推理与计划', en: 'Thinking ahead'},
      time: {zh: '5分钟', en: '5 minutes'},
      rule: {
        zh: '两人轮流拿西瓜，每次从一堆里拿1个、2个或3个。拿到最后一个西瓜的人获胜。',
        en: 'Take turns. Each time take one, two or three melons from one heap. Whoever takes the last melon wins.',
      },
      theory: {
        zh: '想赢就要从结局往回想：给对手留下4个，他怎么拿都赢不了。这样倒着推理，是解决很多问题的好办法。',
        en: 'To win, think back from the end: leave four melons, and the other player cannot win. Working backwards helps with many problems.',
      },
      knowledge: [
        {zh: '倒推', en: 'Working backwards'},
        {zh: '4个一组', en: 'Groups of four'},
        {zh: '余数', en: 'Remainders'},
      ],
      tips: [
        {zh: '先数一数还有几个', en: 'Count what is left'},
        {zh: '给对手留下4个', en: 'Leave four for the other player'},
        {zh: '再往前想：留下8个、12个', en: 'Then think further: leave eight or twelve'},
        {zh: '有两堆时，让两堆一样多', en: 'With two heaps, make them equal'},
      ],
    },
    modes: [
      {title: {zh: '一堆瓜', en: 'One heap'}, opensNext: 3, play: {kind: 'pile', levels: LEVELS}},
      {title: {zh: '两堆瓜', en: 'Two heaps'}, opensNext: 0, play: {kind: 'pile', heaps: 2, levels: LEVELS}},
    ],
  },
];

export const packOfGame = ({popup}: Game) => 50000 + popup;

/** `look`: "g" for the card, "gb" for the wide one. */
const skin = (look: 'g' | 'gb', {key}: Game): ResourceImageRef => ({
  local: `${look}_${key}`,
  remote_url: `zubrix/images/${look}_${key}`,
});

function popupItem(game: Game, language: Language, hints: ByLanguage[]): GamePopupItem {
  const {texts} = game;
  const inLanguage = (list: ByLanguage[]) => list.map(text => text[language]);
  return {
    game_schema: game.schema,
    type: GameType.LEVEL_MODE,
    score_type: ScoreType.DISPLAY,
    label: texts.title[language],
    title: texts.title[language],
    subtitle: texts.subtitle[language],
    ability: texts.ability[language],
    recommend_time: texts.time[language],
    icon: skin('g', game),
    banner: skin('gb', game),
    resource_info: {resource_id: packOfGame(game), is_landscape: false},
    rule: texts.rule[language],
    knowledge_point: inLanguage(texts.knowledge),
    tips: inLanguage([...texts.tips, ...hints]),
    theory: texts.theory[language],
    children: game.modes.map(({title, opensNext, play}, i) => ({
      game_id: `${game.key}.${i + 1}`,
      title: title[language],
      game_mode: GameMode.Common,
      levels: play.levels,
      unlock_next: {level_num: opensNext, score: 0},
    })),
  };
}

const pages: ByLanguage[] = [
  {zh: '计算', en: 'Sums'},
  {zh: '思维', en: 'Thinking'},
  {zh: '图形', en: 'Shapes'},
  {zh: '竞技场', en: 'Arena'},
];

const listNode = (game: Game, language: Language): GameListNode => ({
  popup_id: String(game.popup),
  label: game.texts.title[language],
  icon: skin('g', game),
  ...(game.hot && {hot_content: HotContentType.HOT}),
});

function catalogue(language: Language): GameCatalogPage[] {
  return pages.map((label, i) => {
    const onPage = games.filter(({page}) => page === i + 1);
    const sections = [...new Set(onPage.map(({section}) => section[language]))];
    return {
      category_id: i + 1,
      label: label[language],
      children: sections.map(section => ({
        label: section,
        children: onPage.filter(game => game.section[language] === section).map(game => listNode(game, language)),
      })),
    };
  });
}

/** Every grade sees the same games. */
export const gameTree = (language: Language, {gameTips}: Edition): GameTree => ({
  tree: {
    children: gradesOf[language].map(({id}) => ({grade_id: id, level_id: id, children: catalogue(language)})),
  },
  popup: Object.fromEntries(games.map(game => [game.popup, popupItem(game, language, gameTips)])),
});
