import {useState} from 'react';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {ExtraEvent} from '#/data/EventNames';
import {useEvent} from '#/hooks/useEvent';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {PackageManager} from '#/managers/PackageManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {gameTimeLeft} from '#/managers/TimeLimitManager/gameTime';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** Counts down the day's time for games of the catalogue, from the moment in which the first one is ready. */
export function TimeLimit({gameKey, isLandScape}: {gameKey: string; isLandScape: boolean}) {
  const [isArmed, setArmed] = useState(false);
  useEvent(ExtraEvent.isGameReady, () => setArmed(true));

  useWhileFocused(() => {
    const isLimited = isArmed && PackageManager.getInstance().getAllGameKeyFromParents().includes(gameKey);
    if (!isLimited || gameTimeLeft() === -1) return undefined;
    const timer = setInterval(() => {
      // The lock popup covers the whole app.
      if (TimeLimitManager.getInstance().viewRef?.isVisible()) return;
      // Read on each tick, because a new day starts at midnight with its full limit.
      const left = gameTimeLeft();
      if (left > 0) LocalStorageHelper.todayLeftGameTime = left - 1;
      if (left !== 0) return;
      clearInterval(timer);
      GLOBAL.navigator.navigate('parental-control', {isLandscape: isHdMode() || isLandScape});
    }, 1000);
    return () => clearInterval(timer);
  }, [gameKey, isArmed, isLandScape]);
  return null;
}
