import {useRef} from 'react';
import {TaskCond} from '#/data/EventNames';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {TaskManager} from '#/managers/TaskManager';

/** At the first focus, not at the mounting: a new kid's choice of level lies over a main screen that is there already. */
export function useHomePageEnter() {
  const isSent = useRef(false);
  useWhileFocused(() => {
    if (!isSent.current) void TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
    isSent.current = true;
  }, []);
}
