import {withTimeout} from 'es-toolkit/promise';
import {askPhone} from '../../../common/askPhone';

// eslint-disable-next-line no-restricted-imports -- renders nothing
import {getAppSize, isHdMode} from '#/common/ScreenUtils';
import {updateCocosViewSize} from '#/component/Cocos';
import type {GameActions, GamePageParams} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {
  showChapterReview,
  showChapterTestExercise,
  showExercise,
  showLevelEvaluation,
  showOralExercise,
  showPhoneView,
  showTestDrawView,
} from '#/state/actions/CocosActions';

/** Timeout of each step in ms: the next games wait for this one, even if the engine doesn't answer. */
const TIMEOUT = 10_000;

/** Actions that the opener may request at game start. */
const launchActions = new Map(
  Object.entries({
    showExercise,
    showOralExercise,
    showChapterTestExercise,
    showChapterReview,
    showLevelEvaluation,
    showPhoneView,
    showTestDrawView,
  }),
);

const launch = (actions: GameActions = {}) =>
  Promise.all(
    Object.entries(actions).map(([name, input]) => {
      const action = launchActions.get(name);
      if (!action) throw new Error(`No game is launched by "${name}"`);
      return Reflect.apply(action, undefined, input);
    }),
  );

/** Sizes the engine's view: the whole screen, or in HD the app's area. */
export function fitEngineView() {
  const {width, height} = isHdMode() ? getAppSize() : {width: -1, height: -1};
  return askPhone(() => updateCocosViewSize(width, height));
}

/** Runs the game in the engine. Skips the remaining steps once the user has left the game. */
export async function runGame(
  {gameKey, extra, loadingType, resourceId}: GamePageParams,
  isCurrentStart: () => boolean,
) {
  const steps = [
    fitEngineView,
    () => launch(extra?.actionsBeforeRunGame),
    () => GameManager.getInstance().runGame(gameKey, loadingType, resourceId),
    () => launch(extra?.actionsAfterRunGame),
  ];
  for (const step of steps) if (isCurrentStart()) await withTimeout<unknown>(step, TIMEOUT);
}
