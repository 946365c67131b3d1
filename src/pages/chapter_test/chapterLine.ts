import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useGradeInfo} from '#/managers/KnowledgeManager/hooks';
import {Strings} from '#/resource/Strings';
import {RootStateProxy, useAppStateSelector} from '#/state/AppStore';

/** Returns the name of the test's chapter, with its number if it belongs to the kid's own grade. */
export function useChapterLine(testId: number) {
  const gradeSemId = useAppStateSelector(RootStateProxy.user.grade_sem_id) ?? '';
  const chapters = useGradeInfo(gradeSemId)?.children ?? [];
  const place = chapters.findIndex(({chapter_test_id}) => chapter_test_id === testId);
  const chapter = chapters[place];
  if (chapter) return `${Strings.formatString(Strings.catalog_chapter_num, place + 1)}: ${chapter.label}`;
  const grades = [...KnowledgeManager.getInstance().gradeInfoMap.values()];
  return grades.flatMap(({children}) => children).find(({chapter_test_id}) => chapter_test_id === testId)?.label ?? '';
}
