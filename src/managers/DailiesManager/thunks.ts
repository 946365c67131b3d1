import {StackActions} from '@react-navigation/native';
import {isGamePage} from '#/managers/runningGame/page';
import {createAppAsyncThunk} from '#/state/AppStore';
import {useDailiesStore} from '#/state/useDailiesStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {getTodayDateStringPad} from '#/utils/Utils';
import {syncCourseLessonStudyReport} from './syncCourseLessonStudyReport';

/** The first closing section of a day is its check-in. The server counts it by the result that the game sends. */
export const finishSection367Thunk = createAppAsyncThunk(
  'miniCourse/finishSection367',
  ({lesson_id}: {sectionId: unknown; lesson_id: unknown}) => {
    void syncCourseLessonStudyReport(Number(lesson_id));
    const today = getTodayDateStringPad();
    const {checkInRecords, checkInRecordMap, checkInDays} = useDailiesStore.getState();
    // `checkInRecords` may be those of another month.
    if (checkInRecordMap[today]) {
      // A check-in made on another device is not celebrated here. One made here is, on leaving the game, even after
      // another round.
      if (LocalStorageHelper.finishDaily !== today) LocalStorageHelper.viewedFinishDailyScreen = today;
      return;
    }
    LocalStorageHelper.finishDaily = today;
    const record = {date: today, lessonTitle: '...'};
    const month = today.slice(0, 'YYYY-MM'.length);
    useDailiesStore.setState({
      checkInRecords: [...checkInRecords, record],
      checkInRecordMap: {...checkInRecordMap, [today]: record},
      checkInDays: {...checkInDays, [month]: (checkInDays[month] ?? 0) + 1},
    });
  },
);

/** Today's check-in is earned, and its celebration was not shown. */
export function isCelebrationDue() {
  const today = getTodayDateStringPad();
  return LocalStorageHelper.finishDaily === today && LocalStorageHelper.viewedFinishDailyScreen !== today;
}

/** Replaces the game page with the celebration, so that going back leads to where the game was started. */
export function openCelebration() {
  const navigator = readyNavigator();
  const isInPlace = navigator?.canGoBack() && isGamePage(navigator.getCurrentRoute());
  if (isInPlace) navigator?.dispatch(StackActions.replace('finish-daily'));
  else navigator?.navigate('finish-daily');
}

/** Called when the kid leaves a game. */
export const ifFinishDailiesThunk = createAppAsyncThunk('dailies/ifFinishDailies', () => {
  if (isCelebrationDue()) openCelebration();
});
