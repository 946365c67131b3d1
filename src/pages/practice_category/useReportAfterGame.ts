import {useRef} from 'react';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {LearningReportManager} from '#/managers/LearningReportManager';

/** In ms: the kid first sees the last star on the path. */
const DELAY = 800;

const isComplete = (sectionId: number) =>
  (KnowledgeManager.getInstance().getSectionInfo(sectionId)?.recentIdx ?? 0) < 0;

/**
 * Shows the section's report when the page is in front again after the game that has completed the section. The function
 * that it gives is called when a game starts.
 */
export function useReportAfterGame(sectionId: number) {
  const isAwaited = useRef(false);
  useWhileFocused(() => {
    if (!isAwaited.current || !isComplete(sectionId)) {
      isAwaited.current = false;
      return undefined;
    }
    const timer = setTimeout(() => {
      isAwaited.current = false;
      LearningReportManager.getInstance().show(sectionId);
    }, DELAY);
    return () => clearTimeout(timer);
  }, [sectionId]);
  return () => {
    // The next game can start before the report has come.
    isAwaited.current ||= !isComplete(sectionId);
  };
}
