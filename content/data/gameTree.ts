/*
 * Turns the four lists of games into what the app shows in one language: a catalogue of cards
 * under each grade, and a map with the details of each game. A card and its details belong
 * together by the popup number, which is text on the card and the key in the map. The same flat
 * list of games also drives the making of the packs, and `packOfGame` gives both sides the same
 * id. Nothing here keeps state, so language and edition alone decide the result.
 */
import {GameMode, GameType, HotContentType, ScoreType} from '#/data/DataType';
import type {GameCatalogPage, GameListNode, GamePopupItem, GameTree} from '#/data/types/game';
import type {ResourceImageRef} from '#/data/types/resources';
import type {ByLanguage} from '../questions/types';
import {arena} from './games/arena';
import type {Game} from './games/Game';
import {shapes} from './games/shapes';
import {sums} from './games/sums';
import {thinking} from './games/thinking';
import {gradesOf} from './grades';
import type {Edition} from './next';
import type {Language} from './Packs';

/** In this order, because the app finds the arena by its place. */
const pages: {label: ByLanguage; games: Game[]}[] = [
  {label: {zh: '计算', en: 'Sums'}, games: sums},
  {label: {zh: '思维', en: 'Thinking'}, games: thinking},
  {label: {zh: '图形', en: 'Shapes'}, games: shapes},
  {label: {zh: '竞技场', en: 'Arena'}, games: arena},
];
/**
 * Popup numbers must differ across all pages: the map in `gameTree` would keep just the last of
 * two games with the same number.
 */
export const games = pages.flatMap(page => page.games);

/**
 * Popup 401 gets pack 50401, both in the game's details and where the pack is made.
 */
export const packOfGame = ({popup}: Game) => 50000 + popup;

/** `look`: "g" for the card, "gb" for the wide one, "gp" for the preview. */
const skin = (look: 'g' | 'gb' | 'gp', {key}: Game): ResourceImageRef => ({
  local: `${look}_${key}`,
  remote_url: `zubrix/images/${look}_${key}`,
});

const types = {levels: GameType.LEVEL_MODE, endless: GameType.ENDLESS, progress: GameType.PROGRESS};

/**
 * Modes are numbered from 1, as are the chapters in `settingsOf`, so "duel_sums.1" matches chapter
 * 1. Reordering modes changes both. `opensNext` counts as points in an endless game and as levels
 * in the others; the unused half stays 0.
 */
function popupItem(game: Game, language: Language, hints: ByLanguage[]): GamePopupItem {
  const {texts, type, film} = game;
  const inLanguage = (list: ByLanguage[]) => list.map(text => text[language]);
  // False for a single mode and undefined without a duel; spreading either adds nothing. So a game
  // gets a `pk_title` only if its duel stands beside another mode.
  const duel = game.modes.length > 1 && game.modes.find(({isDuel}) => isDuel);
  return {
    game_schema: game.schema,
    type: types[type],
    ...(type === 'levels' && !game.isStarless && {score_type: ScoreType.DISPLAY}),
    label: texts.title[language],
    title: texts.title[language],
    subtitle: texts.subtitle?.[language],
    ...(duel && {pk_title: duel.title[language]}),
    ability: texts.ability[language],
    recommend_time: texts.time[language],
    icon: skin('gp', game),
    banner: skin('gb', game),
    ...(film && {video: {local: film, remote_url: `zubrix/images/${film}`}}),
    resource_info: {resource_id: packOfGame(game), is_landscape: game.isLandscape ?? false},
    rule: texts.rule[language],
    knowledge_point: inLanguage(texts.knowledge),
    tips: inLanguage([...texts.tips, ...hints]),
    theory: texts.theory[language],
    children: game.modes.map(({title, opensNext = 0, isDuel, isLocked, play}, i) => ({
      game_id: `${game.key}.${i + 1}`,
      title: title[language],
      game_mode: isDuel ? GameMode.PK : GameMode.Common,
      levels: play.levels,
      unlock_next: type === 'endless' ? {level_num: 0, score: opensNext} : {level_num: opensNext, score: 0},
      ...(isLocked && {is_locked: true}),
    })),
  };
}

/** A game's card in the catalogue. */
export const listNode = (game: Game, language: Language): GameListNode => ({
  popup_id: String(game.popup),
  label: game.texts.title[language],
  icon: skin('g', game),
  ...(game.isHot && {hot_content: HotContentType.HOT}),
});

/**
 * The category's id is its place from 1, so the arena is 4 as long as it stays fourth in `pages`.
 */
const catalogue = (language: Language): GameCatalogPage[] =>
  pages.map(({label, games: onPage}, i) => {
    // Games are grouped by the section's text in this language, in order of first appearance. They
    // needn't be neighbours in the list, but two sections with the same text would become one.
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

/** Every grade sees the same games. */
export const gameTree = (language: Language, {gameTips}: Edition): GameTree => ({
  tree: {
    children: gradesOf[language].map(({id}) => ({grade_id: id, level_id: id, children: catalogue(language)})),
  },
  popup: Object.fromEntries(games.map(game => [game.popup, popupItem(game, language, gameTips)])),
});
