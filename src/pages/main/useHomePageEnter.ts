import {useCallback, useRef} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';

/** At the first focus, not at the mounting: a new kid's choice of level lies over a main screen that is there already. */
export function useHomePageEnter() {
  const isSent = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (!isSent.current) void TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
      isSent.current = true;
    }, []),
  );
}
