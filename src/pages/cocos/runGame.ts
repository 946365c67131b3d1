import {withTimeout} from 'es-toolkit/promise';
import {askPhone} from '../../../common/askPhone';
// eslint-disable-next-line no-restricted-imports -- renders nothing
import {getAppSize, isHdMode} from '#/common/ScreenUtils';
import {CocosViewModule, updateCocosViewSize} from '#/component/Cocos';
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

/** In ms, for each step: the games after this one wait for its end, also when the engine keeps silent. */
const PATIENCE = 10_000;

/** What whoever opens the page can have launched with the game. */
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

/** Over the whole screen, or in the HD layout over the app. */
export function fitEngineView() {
  const {width, height} = isHdMode() ? getAppSize() : {width: -1, height: -1};
  return askPhone(() => updateCocosViewSize(width, height));
}

/** Brings the engine up and the game into it. Once the game was left, nothing follows. */
export async function runGame(
  {gameKey, extra, loadingType, resourceId}: GamePageParams,
  isCurrentStart: () => boolean,
) {
  const steps = [
    fitEngineView,
    () => askPhone(() => CocosViewModule?.onResume?.()),
    () => launch(extra?.actionsBeforeRunGame),
    () => GameManager.getInstance().runGame(gameKey, loadingType, resourceId),
    () => launch(extra?.actionsAfterRunGame),
  ];
  for (const step of steps) if (isCurrentStart()) await withTimeout<unknown>(step, PATIENCE);
}
