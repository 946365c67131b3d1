import {useRef} from 'react';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {LearningReportManager} from '#/managers/LearningReportManager';

/** In ms. Lets the kid see the last star on the path first. */
const DELAY = 800;

const isComplete = (sectionId: number) =>
  (KnowledgeManager.getInstance().getSectionInfo(sectionId)?.recentIdx ?? 0) < 0;

/**
 * Shows the section's report when the page is focused again after the game that has completed the section. Returns a
 * function to call when a game starts.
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
    // The next game can start before the report has opened.
    isAwaited.current ||= !isComplete(sectionId);
  };
}
