import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useAppSelector} from '#/state/AppStore';

/** Follows the current kid. */
export function useGradeLabel() {
  useAppSelector(({user}) => user.grade_sem_id);
  return KnowledgeManager.getInstance().getGradeLabel();
}
