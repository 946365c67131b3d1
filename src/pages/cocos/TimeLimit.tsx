import {useEffect, useState} from 'react';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {ExtraEvent} from '#/data/EventNames';
import {useEvent} from '#/hooks/useEvent';
import {useIsSeen} from '#/hooks/useIsSeen';
import {PackageManager} from '#/managers/PackageManager';
import {gameTimeLeft} from '#/managers/TimeLimitManager/gameTime';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/**
 * Counts down the day's time for games of the catalogue while the child sees them, from the moment in which the first
 * one is ready.
 */
export function TimeLimit({gameKey, isLandScape}: {gameKey: string; isLandScape: boolean}) {
  const [isArmed, setArmed] = useState(false);
  useEvent(ExtraEvent.isGameReady, () => setArmed(true));
  const isSeen = useIsSeen();
  useEffect(() => {
    const isLimited = isSeen && isArmed && PackageManager.getInstance().getAllGameKeyFromParents().includes(gameKey);
    if (!isLimited || gameTimeLeft() === -1) return undefined;
    const timer = setInterval(() => {
      // Read on each tick, because a new day starts at midnight with its full limit.
      const left = gameTimeLeft();
      if (left > 0) LocalStorageHelper.todayLeftGameTime = left - 1;
      if (left !== 0) return;
      clearInterval(timer);
      GLOBAL.navigator.navigate('parental-control', {isLandscape: isHdMode() || isLandScape});
    }, 1000);
    return () => clearInterval(timer);
  }, [gameKey, isArmed, isLandScape, isSeen]);
  return null;
}
