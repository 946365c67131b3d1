import React, {useEffect} from 'react';
import {GLOBAL} from '#/common/Global';
import {useUserKey} from '#/hooks/useUserKey';
import {useAppSelector} from '#/state/AppStore';
import {GradePage} from './GradePage';

export function GradePageContainer() {
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const gradeSemId = useAppSelector(({user}) => user.grade_sem_id);
  // What was chosen for one kid must not reach another who is logged in meanwhile.
  const userKey = useUserKey();
  // A later visit from another screen must not show the semesters.
  useEffect(
    () => () => {
      GLOBAL.gradePageEntry = '';
    },
    [],
  );
  return <GradePage key={userKey} isChinese={isChinese} grade_sem_id={gradeSemId} />;
}
