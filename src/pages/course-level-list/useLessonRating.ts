import {useCallback, useRef} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {RootPopUpManager} from '#/managers/RootPopUpManager';

/**
 * Asks how the lesson was liked, in the Chinese build only. `rate` asks at once; `rateLater` when the page has the focus
 * again.
 */
export function useLessonRating(courseId: number, lessonId: number) {
  const isDue = useRef(false);
  const rate = useCallback(() => {
    if (GLOBAL.shortLang === 'zh') RootPopUpManager.getInstance().showQuestionnaire(courseId, lessonId);
  }, [courseId, lessonId]);
  useFocusEffect(
    useCallback(() => {
      if (isDue.current) rate();
      isDue.current = false;
    }, [rate]),
  );
  return {
    rate,
    rateLater() {
      isDue.current = true;
    },
  };
}
