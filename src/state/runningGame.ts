import type {GameType, ScoreType} from '#/data/DataType';
import type {GameInitParams} from '#/data/types/game';

const game = {
  /** "" while there is none. */
  key: '',
  id: '',
  schema: '',
  chapter: '',
  type: undefined as GameType | undefined,
  scoreType: undefined as ScoreType | undefined,
  initParams: undefined as GameInitParams | undefined,
  /** Counts starts and exits. */
  startNumber: 0,
  loadAnimationTimeData: {duration: 0, startTime: Date.now()},
};

/** The game of the latest start. All fields but `key` and `initParams` keep their values until the next one. */
export const runningGame: Readonly<typeof game> = game;
export const changeRunningGame = (fields: Partial<typeof game>) => void Object.assign(game, fields);

/** Returns a function that is true until the next start or exit. */
export function startStamp() {
  const {startNumber} = game;
  return () => startNumber === game.startNumber;
}

export function setInitParams(fields: Partial<GameInitParams>) {
  game.initParams = {...game.initParams, ...fields} as GameInitParams;
  return game.initParams;
}
