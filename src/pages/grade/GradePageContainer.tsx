import React, {useEffect} from 'react';
import {GLOBAL} from '#/common/Global';
import {useAppSelector} from '#/state/AppStore';
import {GradePage} from './GradePage';

export function GradePageContainer() {
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const gradeSemId = useAppSelector(({user}) => user.grade_sem_id);
  // A later visit from another screen must not show the semesters.
  useEffect(
    () => () => {
      GLOBAL.gradePageEntry = '';
    },
    [],
  );
  return <GradePage isChinese={isChinese} grade_sem_id={gradeSemId} />;
}
