import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useAppSelector} from '#/state/AppStore';

/** The name of the current kid's grade. */
export function useGradeLabel() {
  useAppSelector(({user}) => user.grade_sem_id);
  return KnowledgeManager.getInstance().getGradeLabel();
}
