import {GameMode, GameType} from '#/data/DataType';
import type {GameModeItem} from '#/data/types/game';
import {unlockedModes} from './unlockedModes';

/** Modes by the value that unlocks the next one; "pk" marks duels. */
const readModes = (text: string) =>
  text.split(' ').map((word, i): GameModeItem => {
    const wanted = Number.parseInt(word, 10);
    const game_mode = word.endsWith('pk') ? GameMode.PK : GameMode.Common;
    return {game_id: `nim.${i}`, game_mode, unlock_next: {level_num: wanted, score: wanted}};
  });
/** A record with this number of levels, and this score. */
const record = (reached: number) => ({max_score: reached, levels: Array.from({length: reached}, () => ({}))});

test.each<[string, keyof typeof GameType, string, [before: number, now: number], number[]]>([
  [
    'the third level opens the next mode, and what asks for nothing the one behind it',
    'LEVEL_MODE',
    '3 5 0 0pk',
    [2, 3],
    [1, 3],
  ],
  ['it was open before', 'LEVEL_MODE', '3 5 0 0', [3, 4], []],
  ['not yet', 'LEVEL_MODE', '3 5', [0, 2], []],
  ['nothing lies behind the last mode', 'LEVEL_MODE', '3', [2, 3], []],
  ['duels open nothing by their levels', 'LEVEL_MODE', '3pk 5', [2, 3], []],
  ['duels open without a word', 'LEVEL_MODE', '3 5pk', [2, 3], []],
  ['a score opens, in duels too', 'ENDLESS', '500pk 900', [0, 500], [1]],
  ['other games have nothing to open', 'PROGRESS', '3 5', [2, 3], []],
])('%s', (_, type, text, [before, now], opened) => {
  const modes = readModes(text);
  const unlocked = unlockedModes(GameType[type], modes, 0, before ? record(before) : undefined, record(now));
  expect(unlocked).toEqual(opened.map(place => modes[place]));
});
