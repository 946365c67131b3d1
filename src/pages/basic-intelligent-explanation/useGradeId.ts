import {GRADE_MAP} from '#/common/Constants';
import {useAppSelector} from '#/state/AppStore';

/** Grade of the current kid, also one that the picker lacks. */
export const useGradeId = () =>
  useAppSelector(({user}) => GRADE_MAP[user.grade_index ?? -1] ?? parseInt(user.grade_sem_id ?? '', 10));
