import {CocosLoadingStyle} from '#/data/DataType';
import {EssentialResource, GameKey} from '#/data/Enumerations';
import type {GameActions} from '#/data/types/game';
import {PackageManager} from './index';

/** Opens the practice game. `actions`: the launch action that tells it what to play. */
export function openPracticeGame(
  actions: GameActions,
  loadingType: CocosLoadingStyle = CocosLoadingStyle.Toast,
  resourceId: number = EssentialResource.Others,
) {
  PackageManager.getInstance().navigateToGamePage({
    gameKey: GameKey.practice,
    loadingType,
    resource: {resourceId, isLandscape: false},
    extra: {actionsBeforeRunGame: actions, actionsAfterRunGame: {}},
  });
}
