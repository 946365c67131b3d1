import {GameMode} from '#/data/DataType';
import type {GameListNode, GamePopupItem} from '#/data/types/game';
import {pkEntries} from './pkEntries';

const picture = (name: string) => ({local: name, remote_url: `zubrix/images/${name}`});
/** A letter is an open duel, one with "!" a locked one, and one with "-" no duel. */
const game = (words: string, more: Partial<GamePopupItem> = {}) =>
  ({
    game_schema: words,
    title: 'Title',
    children: words.split(' ').map(word => ({
      game_id: word[0],
      game_mode: word.endsWith('-') ? GameMode.Common : GameMode.PK,
      ...(word.endsWith('!') && {is_locked: true}),
    })),
    ...more,
  }) as unknown as GamePopupItem;
const node = {icon: picture('listed'), hot_content: 1} as GameListNode;

test.each<[string, Record<string, unknown> | undefined, string]>([
  ['open ones are turned round, locked ones stay in order', {1: game('a d! x-'), 2: game('b e! c')}, 'cbade'],
  ['whole-number ids come first, rising', {late: game('c'), 7: game('b'), 3: game('a')}, 'cba'],
  ['the first of two equal ids counts', {1: game('a b'), 2: game('a! c')}, 'cba'],
  ['a catalogue without form', {1: null, 2: {children: [null, {game_mode: GameMode.PK}]}, 3: game('a')}, 'a'],
  ['no catalogue', undefined, ''],
])('%s', (_, games, ids) => {
  const entries = pkEntries(games as Record<string, GamePopupItem>, () => null);
  expect(entries.map(({game_id}) => game_id).join('')).toBe(ids);
});

test('a game’s own duel title and picture take precedence over those of the list', () => {
  const own = game('b', {pk_title: 'Duel', pk_icon: picture('own')});
  const entries = pkEntries({1: game('a'), 2: own}, () => node);
  expect(entries.map(({title, icon, hot_content}) => [title, icon?.local, hot_content])).toEqual([
    ['Duel', 'own', 1],
    ['Title', 'listed', 1],
  ]);
});
