import {GRADE_MAP} from '#/common/Constants';
import {StoreManager} from '#/managers/StoreManager';
import {isSemesterUnchosen, noteSemester} from '#/service/levels';
import type {UserData} from './index';

/** Absent or null if the kid has never chosen it, or if the reply doesn't contain it. */
type Grade = {child_grade?: number | null; semester_id?: string | null};

/** Applies the kid's grade and semester as the server has them. What is absent stays. */
export function enterGrade(session: typeof UserData, {child_grade, semester_id}: Grade) {
  const {gradeId, semIdx} = StoreManager.getInstance().getGradeIdAndSemIdx();
  const grade = child_grade || gradeId || GRADE_MAP[0]!;
  noteSemester(semester_id);
  const stays = grade === gradeId && (!semester_id || isSemesterUnchosen(`${grade}_${semester_id}`));
  session.changeGradeSemester(Math.max(GRADE_MAP.indexOf(grade), 0), grade, stays ? semIdx : semester_id || 0);
}
