import {GameKey} from './Enumerations/games';

/** Games that ship as web pages and run in a web view, not in the game engine. */
export const LocalWebGame: Readonly<Record<string, true>> = {[GameKey.cubePuzzle]: true};
