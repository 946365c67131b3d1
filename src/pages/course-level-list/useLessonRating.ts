import {useCallback, useRef} from 'react';
import {useFocusEffect, useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {RootPopUpManager} from '#/managers/RootPopUpManager';

/**
 * Returns the function that asks the user to rate the lesson, in the Chinese build only. While another screen covers
 * the page, the question waits for the next focus.
 */
export function useLessonRating(courseId: number, lessonId: number) {
  const navigation = useNavigation();
  const isDue = useRef(false);
  const askIfDue = useCallback(() => {
    if (!isDue.current || !navigation.isFocused()) return;
    isDue.current = false;
    if (GLOBAL.shortLang === 'zh') RootPopUpManager.getInstance().showQuestionnaire(courseId, lessonId);
  }, [navigation, courseId, lessonId]);
  useFocusEffect(askIfDue);
  return () => {
    isDue.current = true;
    askIfDue();
  };
}
