import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useAppSelector} from '#/state/AppStore';

/** What the current kid's grade is called. */
export function useGradeLabel() {
  useAppSelector(({user}) => user.grade_sem_id);
  return KnowledgeManager.getInstance().getGradeLabel();
}
