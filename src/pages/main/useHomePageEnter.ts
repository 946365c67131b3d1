import {useRef} from 'react';
import {TaskCond} from '#/data/EventNames';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {TaskManager} from '#/managers/TaskManager';

/**
 * On the first focus, not on mount: while a new kid chooses a level, the main screen is already mounted below. The tasks
 * begin after the first frame, which they would delay.
 */
export function useHomePageEnter() {
  const isSent = useRef(false);
  useWhileFocused(() => {
    if (!isSent.current) setTimeout(() => void TaskManager.getInstance().sendTask(TaskCond.HomePageEnter));
    isSent.current = true;
  }, []);
}
