/*
 * Turns a tap on a level into a started game, video or report. press refuses or accepts the tap,
 * waits for the pack check and, if needed, the download, then hands over to start. The refs carry
 * the cancel flag, the update flag and the tap counter across renders, so a callback that finishes
 * late reads their present values.
 */
import {useEffect, useRef} from 'react';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {SectionId} from '#/data/Enumerations';
import type {LessonNode} from '#/data/types/course';
import {useIsMounted} from '#/hooks/useIsMounted';
import {isPackOnDevice} from '#/component/PackDownload';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {selectIsAllUnlocked} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {newest} from '#/utils';
import type {DownloadHandle} from './DownloadButton';
import {navigateVideo} from './navigateVideo';
import {openReport} from './openReport';
import {isRefused, type CurrentPlace, type LevelTap} from './rules';

/** Handles a tap on a level: checks the order, downloads the lesson's pack, opens the game, video or report. */
export function useLevelPress(
  lesson: LessonNode,
  current: CurrentPlace,
  setNewReportReady: (isReady: boolean) => void,
) {
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const downloadRef = useRef<DownloadHandle>(null);
  const flags = useRef({isCancelOpenCocos: false, isNeedUpdated: false});
  const taps = useRef(0);
  const {lesson_id} = lesson;
  useEffect(() => {
    flags.current.isNeedUpdated = MiniCourseManager.getInstance().checkLessonUpdate(lesson_id);
  }, [lesson_id]);

  function start(tap: LevelTap) {
    const {section, item} = tap;
    if (section.id === SectionId.report) openReport(lesson, setNewReportReady);
    else if (section.id === SectionId.video) navigateVideo(lesson, tap);
    else void MiniCourseManager.getInstance().startLesson(lesson_id, section, item.level_id);
  }

  async function press(tap: LevelTap) {
    const isLatest = newest(taps);
    // A new tap clears an earlier cancel. The flag alone could therefore not hold back an older,
    // cancelled tap, which is why isWanted also asks isLatest.
    flags.current.isCancelOpenCocos = false;
    if (isRefused(tap, current, selectIsAllUnlocked(store.getState()))) {
      toast(Strings.toast_finish_previous_lesson, 1000);
      return;
    }
    GLOBAL.startMiniCourseFromWhichSection = tap.section.id;

    const isWanted = () =>
      isLatest() && !flags.current.isCancelOpenCocos && isMounted.current && navigation.isFocused();
    // A pack on the device still counts as not ready while an update is due. Videos and reports
    // wait for this check too.
    const isReady = (await isPackOnDevice(lesson.resource_info.resource_id)) && !flags.current.isNeedUpdated;
    if (!isWanted()) return;
    if (isReady) {
      start(tap);
      return;
    }
    downloadRef.current?.download(() => {
      // Cleared before isWanted is asked: the pack has arrived even if the user has left, so the
      // next tap need not download again.
      flags.current.isNeedUpdated = false;
      if (isWanted()) start(tap);
    });
  }

  return {
    downloadRef,
    onLevelPress: (tap: LevelTap) => void press(tap),
    onCancel() {
      flags.current.isCancelOpenCocos = true;
    },
  };
}
