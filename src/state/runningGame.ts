import type {GameType, ScoreType} from '#/data/DataType';
import type {GameInitParams} from '#/data/types/game';

/** The game of the latest start. All fields but `key` and `initParams` keep their values until the next one. */
export const runningGame = {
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

/** Returns a function that is true until the next start or exit. */
export function startStamp() {
  const {startNumber} = runningGame;
  return () => startNumber === runningGame.startNumber;
}

export function setInitParams(fields: Partial<GameInitParams>) {
  runningGame.initParams = {...runningGame.initParams, ...fields} as GameInitParams;
  return runningGame.initParams;
}
